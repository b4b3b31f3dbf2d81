import { type ComponentType, useEffect, useState } from 'react'
import { loadScript } from '@/platform/app/loadScript'

type Module = Record<string, any>
type Load = () => Promise<Module>

const arrived = new Map<Load, Module>()

/**
 * A screen whose script arrives when it is first opened. Once it is there it shows at once, unlike a lazy component
 * of React's own, which stays blank for a third of a second.
 */
export const later = (load: Load, name: string): ComponentType<any> =>
  function Later(props) {
    const [module, setModule] = useState(() => arrived.get(load))
    useEffect(() => {
      if (!module) fetchScript(load).then(setModule)
    }, [module])

    const Screen = module?.[name]
    return Screen ? <Screen {...props} /> : null
  }

export async function fetchScript(load: Load): Promise<Module> {
  const module = await loadScript(load)
  arrived.set(load, module)
  return module
}
