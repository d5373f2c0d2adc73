/** Also of a button that stays within reach of the keyboard meanwhile. */
export const isDisabled = (control: Element) => control.matches(':disabled, [aria-disabled="true"]')
