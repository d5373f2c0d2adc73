/** The same question, asked again while its answer is on the way, gets that answer. */
export function shareWhileRunning<Args extends string[], Answer>(
  ask: (...args: Args) => Promise<Answer>,
) {
  const running = new Map<string, Promise<Answer>>()
  return (...args: Args) => {
    const key = args.join(':')
    const answer = running.get(key) ?? ask(...args).finally(() => running.delete(key))
    running.set(key, answer)
    return answer
  }
}
