/*
 * Turns a drop into one flat list of files. Files and entries are taken from the event before the
 * first `await`, then folders are walked one after the other, so the order of the drop is kept. A
 * file dropped by itself is passed on whatever its type.
 */
import { isPhotoOrVideo, withType } from './chosenFile'

/** What was dropped, and the photos and videos that lie in dropped folders. To be called at once: it is gone afterwards. */
export async function droppedFiles({ dataTransfer }: DragEvent): Promise<File[]> {
  const items = [...(dataTransfer?.items ?? [])].filter(({ kind }) => kind === 'file')
  const dropped = items.map((item) => ({ file: item.getAsFile(), entry: item.webkitGetAsEntry() }))
  const files: File[] = []
  for (const { file, entry } of dropped) {
    if (isFolder(entry)) files.push(...(await filesIn(entry)))
    else if (file) files.push(withType(file))
  }
  return files
}

const isFolder = (entry: FileSystemEntry | null): entry is FileSystemDirectoryEntry => !!entry?.isDirectory
const isFile = (entry: FileSystemEntry): entry is FileSystemFileEntry => entry.isFile

async function filesIn(folder: FileSystemDirectoryEntry): Promise<File[]> {
  const reader = folder.createReader()
  const files: File[] = []
  for (;;) {
    // Asked until it gives an empty list: in Chrome, a folder of 250 takes four calls, with 100,
    // 100, 50 and 0 entries.
    const entries = await new Promise<FileSystemEntry[]>((...done) => reader.readEntries(...done)) // a hundred at most
    if (!entries.length) return files
    for (const entry of entries) {
      if (isFolder(entry)) files.push(...(await filesIn(entry)))
      if (!isFile(entry)) continue
      // The type is added before the check, which would refuse a HEIC without one. A file that
      // can't be read is skipped.
      const file = await new Promise<File>((...done) => entry.file(...done)).then(withType, () => undefined)
      if (file && isPhotoOrVideo(file)) files.push(file)
    }
  }
}
