/*
 * Starts the backend with the built client beside it, prints how to sign in, and ends with exit
 * code 1 when the start fails.
 */
import { join } from 'node:path'
import { demo } from './seed/people'
import { startBackend } from './server'

/**
 * With `||`, an empty PORT also falls back to 3000.
 */
const port = Number(process.env.PORT || 3000)

try {
  const backend = await startBackend({
    port,
    host: process.env.HOST || '127.0.0.1',
    distDir: join(import.meta.dirname, '../dist'),
    lively: true,
  })
  console.log(
    `\n  ${backend.url}\n\n  Sign in as "${demo.username}" with the password "${demo.password}".`,
  )
  console.log('  Codes that would come by e-mail are always 123456.\n')
} catch (error) {
  const taken = error instanceof Error && 'code' in error && error.code === 'EADDRINUSE'
  console.error(taken ? `Port ${port} is taken: choose another one with PORT=3001.` : error)
  process.exit(1)
}
