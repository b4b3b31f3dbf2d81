import { open } from 'node:fs/promises'

/*
 * A system keeps what is written in its memory for a while, and loses it when the power fails. What is flushed is on the
 * disk. Never flush with the blocking calls: on a slow disk everybody would wait.
 */

export async function flushFile(path: string) {
  const file = await open(path, 'r+')
  try {
    await file.sync()
  } finally {
    await file.close()
  }
}

/** Windows can't flush a folder, nor can some network disks. They keep its entries in their own ways. */
const cannot = ['EISDIR', 'EPERM', 'EINVAL', 'ENOTSUP']

/** Makes sure that the files of a folder are found there again, and that those that were removed are not. */
export async function flushFolder(path: string) {
  try {
    const folder = await open(path)
    try {
      await folder.sync()
    } finally {
      await folder.close()
    }
  } catch (error) {
    if (!cannot.includes((error as NodeJS.ErrnoException).code ?? '')) throw error
  }
}
