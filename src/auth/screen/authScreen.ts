import styles from './authScreen.module.css'

/** The one look of every sign-in screen, as classes that the forms and pages share. */
export const authScreenBgClass = styles.background!
export const authScreenShellClass = styles.shell!
export const authLogoBlockClass = styles.logo!
export const authFieldLabelClass = styles.fieldLabel!
export const authInputClass = styles.input!
export const authInputPasswordClass = `${styles.input} ${styles.password}`
export const authPrimaryButtonClass = styles.primaryButton!
export const authForgotLinkClass = styles.forgotLink!
export const authLinkAccentClass = styles.linkAccent!
export const authMutedTextClass = styles.muted!
export const authLegalTextClass = styles.legal!
