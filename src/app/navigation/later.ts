import { type ComponentType, lazy } from 'react'

/** A screen whose script arrives when it is first opened. */
export const later = (load: () => Promise<Record<string, any>>, name: string) =>
  lazy(async () => ({ default: (await load())[name] as ComponentType<any> }))
