import type en from '#/catalogs/en.json'
import type hi from '#/catalogs/hi.json'
import type zhHans from '#/catalogs/zh-hans.json'
import type zhHant from '#/catalogs/zh-hant.json'

/**
 * The English catalog's shape in which every entry that some other catalog lacks is optional,
 * so that the compiler asks for a default wherever a screen reads it; so are the few that only
 * Simplified Chinese has. "hi" stands for the four catalogs that share its shape.
 */
type Shared<E, A, B, C> = {
  [K in keyof E as K extends keyof A & keyof B & keyof C ? K : never]: E[K] extends
    string | readonly unknown[]
    ? E[K]
    : K extends keyof A & keyof B & keyof C
      ? Shared<E[K], A[K], B[K], C[K]>
      : never
} & { [K in keyof E as K extends keyof A & keyof B & keyof C ? never : K]?: E[K] } & {
  [K in keyof B as K extends keyof E ? never : K]?: B[K]
}

export type TranslationCatalog = Shared<typeof en, typeof hi, typeof zhHans, typeof zhHant>
export type OrvaneTexts = TranslationCatalog['orvane']

type Present<T> = Exclude<T, undefined>

/** Paths of the groups below T: "creation.aiTool". */
export type GroupPath<T> = {
  [K in keyof T & string]: Present<T[K]> extends string | readonly unknown[]
    ? never
    : K | `${K}.${GroupPath<Present<T[K]>>}`
}[keyof T & string]

/** Paths of the texts below T: "buttons.signing". */
export type TextPath<T> = {
  [K in keyof T & string]-?: Present<T[K]> extends string
    ? K
    : Present<T[K]> extends readonly unknown[]
      ? never
      : `${K}.${TextPath<Present<T[K]>>}`
}[keyof T & string]

/** What stands at a path; includes undefined where a catalog may lack it. */
export type At<T, P extends string> = P extends `${infer K}.${infer Rest}`
  ? K extends keyof T
    ? At<Present<T[K]>, Rest> | (undefined extends T[K] ? undefined : never)
    : never
  : P extends keyof T
    ? T[P]
    : never
