import { readdirSync, rmSync } from 'node:fs'
import { join } from 'node:path'

/**
 * Removes what programs had begun that were killed. The pattern finds the id of the process in the names of such files
 * and folders.
 */
export function removeAbandoned(folder: string, pattern: RegExp) {
  for (const name of readdirSync(folder)) {
    const id = Number(pattern.exec(name)?.[1])
    if (!id || isRunning(id)) continue
    try {
      rmSync(join(folder, name), { recursive: true, force: true })
    } catch {
      // It belongs to another user of this computer.
    }
  }
}

function isRunning(id: number) {
  try {
    process.kill(id, 0) // asks, and does nothing
    return true
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM' // it is somebody else's
  }
}
