/** Tracking takes whole numbers from 0 up; what is no number counts as 0. */
export const wholeCount = (value?: number) =>
  value && Number.isFinite(value) && value > 0 ? Math.round(value) : 0

export const percentage = (value?: number) => Math.min(wholeCount(value), 100)
