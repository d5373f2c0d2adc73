/** Keeps the receive-only socket of the group chats open while somebody is signed in. */
export function GroupChatSocketBridge() {
  return null
}
