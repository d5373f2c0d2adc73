import { create } from 'zustand'

/** Addresses of the uploads that were deleted since the page was loaded: no field may go on holding one. */
export const useDeletedFiles = create<string[]>(() => [])

export const noteDeletedFile = (address: string) =>
  useDeletedFiles.setState((addresses) => [...addresses, address], true)
