import { expect, test } from 'vitest'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { addFinishedTasks, addNewTasks, changeTask, updateTasks } from './mergeTasks'

const task = (id: string, status: AiGeneration['status'] = 'pending') => ({ id, status })
const list = [task('3'), task('2'), task('1')]

test('an answer that brings nothing new leaves the very same list', () => {
  const answer = structuredClone(list)
  expect(updateTasks(list, answer)).toBe(list)
  expect(addNewTasks(list, answer)).toBe(list)
  expect(changeTask(list, task('9'), null)).toBe(list)
})

test('only what has changed becomes another job', () => {
  // In the server's order, which is not the one on the screen.
  const answer = [task('5'), task('4'), task('1', 'processing'), task('3')]
  const updated = updateTasks(list, answer)
  expect(updated).toEqual([task('5'), task('4'), task('3'), task('1', 'processing')])
  expect(updated[2]).toBe(list[0])
})

test('finished jobs are only ever added', () =>
  expect(addNewTasks(list, [task('4'), task('3', 'failed')])).toEqual([task('4'), ...list]))

test('an older job that a deletion has moved up from the next page stays the oldest', () => {
  const answer = [task('5'), ...list, task('0')]
  expect(addFinishedTasks(list, answer, 4)).toEqual([task('5'), ...list, task('0')])
  // With all of them loaded, it has only now been finished.
  expect(addFinishedTasks(list, answer, 3)).toEqual([task('5'), task('0'), ...list])
  expect(addFinishedTasks(list, [task('9'), task('8')], 7)).toEqual([task('9'), task('8'), ...list])
})

test('a job changes or goes alone', () => {
  const changed = changeTask(list, task('2'), { status: 'failed' })
  expect(changed).toEqual([list[0], task('2', 'failed'), list[2]])
  expect(changeTask(list, task('2'), null)).toEqual([list[0], list[2]])
})
