declare module 'virtual:catalogs' {
  /** Nested keys as JSON text; 0 marks an entry. */
  export const keys: string
  /** Per locale, the entries in key order as JSON text; 0 where a catalog has none. */
  export const values: Record<string, string>
}
