import { files } from '@/platform/files'
import { isOlderCopy } from '@/platform/media/libraryCopies'
import { store } from '@/store'
import { whatShowsFiles } from './whatShowsFiles'

/**
 * Removes the copies of the phone's own photos and videos that have served: the service has the file, or nobody wants it
 * any more. Whatever is named anywhere in the state is still needed, such as a draft, or the uploads of somebody else.
 */
export function dropArrivedCopies() {
  const { media: _, albumsData: __, ...state } = store.getState()
  const onTheirWay = [...whatShowsFiles().values()].flatMap(({ file }) => (file.file_path ? [] : file.local_path))
  const needed = JSON.stringify([state, onTheirWay])
  return files.removeOthers((name) => !isOlderCopy(name) || needed.includes(name))
}
