import { afterAll, beforeEach } from 'vitest'
import { type BackendOptions, startBackend } from './server'

/** The stand-in for the tests of one file: at its first day before each of them, gone after the last. */
export async function testBackend(options?: BackendOptions) {
  const backend = await startBackend(options)
  beforeEach(() => backend.reset())
  afterAll(() => backend.close())
  return backend
}
