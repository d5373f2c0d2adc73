import { createServer } from 'vite'
import { startBackend } from '../backend/server'

/** The whole product with hot reload: Vite in front, the stand-in backend behind it. */
const backend = await startBackend({ lively: true })
const proxy = Object.fromEntries(
  ['/api', '/media', '/uploads', '/public/health', '/provider', '/pay'].map((path) => [
    path,
    { target: backend.url, ws: true },
  ]),
)
const server = await createServer({
  server: { port: Number(process.env.PORT) || 3000, proxy },
})
await server.listen()
server.printUrls()
