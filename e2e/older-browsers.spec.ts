import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from './test'

/** The build writes ":is()" where a rule is nested under several selectors. */
test('the styles hold no selector for which a browser of 2020 drops the whole rule', ({
  distDir,
}) => {
  const folder = join(distDir, 'assets')
  const styles = readdirSync(folder).filter((file) => file.endsWith('.css'))
  expect(styles).not.toEqual([])
  const dropped = styles.flatMap(
    (file) => readFileSync(join(folder, file), 'utf8').match(/[^{}]*:(is|where)\([^{]*/g) ?? [],
  )
  expect(dropped).toEqual([])
})
