import { files } from '@/platform/files'
import { hasPassed } from '@/platform/passingFiles'
import { StateHelper, store } from '@/store'
import { whatShowsFiles } from './whatShowsFiles'

/**
 * Removes recordings, and copies of photos and films, that have served. Whatever is named anywhere in the state is
 * still needed, such as a draft, or the uploads of somebody else. To be called after a sync: it shows which files the
 * service still waits for, also of posts whose creation nobody has answered.
 */
export function dropPassingFiles() {
  forgetAnnounced()
  const { media: _, albumsData: __, unansweredDrafts: ___, ...state } = store.getState()
  const onTheirWay = [...whatShowsFiles().values()].flatMap(({ file }) => (file.file_path ? [] : file.local_path))
  const needed = JSON.stringify([state, onTheirWay])
  return files.removeOthers((name) => !hasPassed(name) || needed.includes(name))
}

/** What was announced before the last sign-out is shown by now wherever it has become a post, or is of no use. */
function forgetAnnounced() {
  const { userId, leftBehind } = store.getState()
  const { [userId]: own, ...others } = leftBehind
  if (own) StateHelper.setIn(['leftBehind'], others)
}
