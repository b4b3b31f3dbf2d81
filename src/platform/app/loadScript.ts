/**
 * Brings a part of the script that comes on its own: `loadScript(() => import('…'))`. On a phone all of it is there, so
 * that only a fault can keep a part away.
 */
export const loadScript = async <Module>(load: () => Promise<Module>): Promise<Module> => load()
