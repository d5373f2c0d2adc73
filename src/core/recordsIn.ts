import { isRecord } from './isRecord'

/** The records in a list of the backend: those that are gone can leave holes in it. */
export const recordsIn = <T>(list: T[] | null | undefined): NonNullable<T>[] =>
  Array.isArray(list) ? list.filter((entry): entry is NonNullable<T> => isRecord(entry)) : []
