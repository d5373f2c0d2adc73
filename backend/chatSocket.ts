import type { ServerType } from '@hono/node-server'
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer } from 'ws'
import type { Records } from './records'
import { userOfToken } from './sessions'

const path = '/api/chat-groups/ws'

/** The line on which group messages reach the client; it only ever sends. */
export function listenForChat(server: ServerType, records: () => Records) {
  const sockets = new WebSocketServer({ noServer: true })
  server.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    const url = new URL(request.url ?? '/', 'http://localhost')
    if (url.pathname !== path) return socket.destroy()
    const user = userOfToken(records(), url.searchParams.get('token') ?? '')
    sockets.handleUpgrade(request, socket, head, (line) => {
      if (!user) line.close(1008, 'Please sign in')
    })
  })
  return {
    close() {
      for (const line of sockets.clients) line.terminate()
      sockets.close()
    },
  }
}
