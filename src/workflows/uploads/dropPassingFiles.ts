import { files } from '@/platform/files'
import { hasPassed } from '@/platform/passingFiles'
import { store } from '@/store'
import { whatShowsFiles } from './whatShowsFiles'

/**
 * Removes recordings, and copies of photos and films, that have served. Whatever is named anywhere in the state is
 * still needed, such as a draft, or the uploads of somebody else. To be called after a sync: it shows which files the
 * service still waits for, also of posts whose creation nobody has answered.
 */
export function dropPassingFiles() {
  const { media: _, albumsData: __, unansweredDrafts: ___, ...state } = store.getState()
  const onTheirWay = [...whatShowsFiles().values()].flatMap(({ file }) => (file.file_path ? [] : file.local_path))
  const needed = JSON.stringify([state, onTheirWay])
  return files.removeOthers((name) => !hasPassed(name) || needed.includes(name))
}
