const pause = 1000

/**
 * Brings a part of the script that nothing can go on without: `loadScript(() => import('…'))`. Without a connection
 * it comes later.
 */
export async function loadScript<Module>(load: () => Promise<Module>): Promise<Module> {
  try {
    return await load()
  } catch {
    await new Promise((resolve) => setTimeout(resolve, pause))
    return loadScript(load)
  }
}
