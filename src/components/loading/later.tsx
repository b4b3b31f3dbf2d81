import { type ComponentProps, type ComponentType, type ReactNode, useEffect, useState } from 'react'
import { loadScript } from '@/platform/app/loadScript'
import { crashReporter } from '@/platform/services/crashReporter'
import { MissingPart } from './MissingPart'

type Module = Record<string, any>
type Load = () => Promise<Module>

const coming = new Map<Load, Promise<Module>>()
const arrived = new Map<Load, Module>()
/** How many components should be on the screen by now. */
let missing = 0
let waiting: (() => void)[] = []

/**
 * A component whose script arrives when it is first shown, whatever the connection is like. Once it is there it shows
 * at once, unlike a lazy component of React's own, which stays blank for a third of a second. A script that fails, such
 * as one that an update has replaced, takes nothing else with it.
 */
export const later = <M extends Module, Name extends keyof M & string>(
  load: () => Promise<M>,
  name: Name,
  /** Holds its place meanwhile. */
  stopgap: ReactNode = null,
  /** Takes its place if the script fails. */
  Missing: ComponentType<ComponentProps<M[Name]>> = MissingPart,
) =>
  function Later(props: ComponentProps<M[Name]>) {
    const [module, setModule] = useState(() => arrived.get(load))
    const [hasFailed, setHasFailed] = useState(false)
    useEffect(() => {
      if (module || hasFailed) return
      missing++
      fetchScript(load).then(setModule, (error) => {
        crashReporter.message(`${name}: ${error}`, 'error')
        setHasFailed(true)
      })
      return () => {
        missing--
        queueMicrotask(tellWhenComplete) // what has just arrived may wait for parts of its own
      }
    }, [module, hasFailed])

    if (hasFailed) return <Missing {...props} />
    const Component: ComponentType<typeof props> | undefined = module?.[name]
    return Component ? <Component {...props} /> : stopgap
  }

async function fetchScript(load: Load): Promise<Module> {
  const script = coming.get(load) ?? loadScript(load)
  coming.set(load, script)
  try {
    const module = await script
    arrived.set(load, module)
    return module
  } finally {
    coming.delete(load)
  }
}

const scriptsAhead = new Set<Load>()

/** Marks a script that should be there before it is needed: on a train, the connection may be gone by then. */
export function ahead<L extends Load>(load: L) {
  scriptsAhead.add(load)
  return load
}

/** Brings them one after another, those included that the first ones ask for. */
export async function loadAhead() {
  for (const load of scriptsAhead) await fetchScript(load).catch(() => {}) // whoever opens it hears of the failure
}

/** Resolves once nothing on the screen waits for its script any more. */
export const screenIsComplete = () =>
  new Promise<void>((resolve) => {
    waiting.push(resolve)
    tellWhenComplete()
  })

function tellWhenComplete() {
  if (!missing) showIncomplete()
}

/** Lets the screen be seen although something is missing: it says so itself. */
export function showIncomplete() {
  for (const resolve of waiting) resolve()
  waiting = []
}
