/** What a promise gives, or `otherwise` when it takes longer: nobody waits for it any further. */
export async function inTime<T, O>(answer: Promise<T>, ms: number, otherwise: O): Promise<T | O> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const tooLate = new Promise<O>((resolve) => {
    timer = setTimeout(resolve, ms, otherwise)
  })
  try {
    return await Promise.race([answer, tooLate])
  } finally {
    clearTimeout(timer)
  }
}
