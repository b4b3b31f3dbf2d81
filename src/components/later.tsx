import { type ComponentProps, type ComponentType, useEffect, useState } from 'react'
import { loadScript } from '@/platform/app/loadScript'

type Module = Record<string, any>
type Load = () => Promise<Module>

const arrived = new Map<Load, Module>()
/** What should be on the screen by now. */
const missing = new Set<Load>()
let waiting: (() => void)[] = []

/**
 * A component whose script arrives when it is first shown, whatever the connection is like. Once it is there it shows
 * at once, unlike a lazy component of React's own, which stays blank for a third of a second.
 */
export const later = <M extends Module, Name extends keyof M & string>(load: () => Promise<M>, name: Name) =>
  function Later(props: ComponentProps<M[Name]>) {
    const [module, setModule] = useState(() => arrived.get(load))
    useEffect(() => {
      if (module) return tellWhenComplete()
      missing.add(load)
      fetchScript(load).then(setModule)
      return () => {
        missing.delete(load)
      }
    }, [module])

    const Component: ComponentType<typeof props> | undefined = module?.[name]
    return Component ? <Component {...props} /> : null
  }

/** Brings the script before it is needed. */
export async function fetchScript(load: Load): Promise<Module> {
  const module = await loadScript(load)
  arrived.set(load, module)
  return module
}

/** Resolves once nothing on the screen waits for its script any more. */
export const screenIsComplete = () =>
  new Promise<void>((resolve) => {
    waiting.push(resolve)
    tellWhenComplete()
  })

function tellWhenComplete() {
  if (missing.size) return
  for (const resolve of waiting) resolve()
  waiting = []
}
