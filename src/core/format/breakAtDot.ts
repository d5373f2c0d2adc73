/** "Two thoughts · one a line", for where both would not fit beside each other. */
export const breakAtDot = (text: string) => text.replace(/( ·|・) ?/, '$1\n')
