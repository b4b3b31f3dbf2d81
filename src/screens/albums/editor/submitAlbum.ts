import { rememberScreen, rootNavigate } from '@/bridge/navigation'
import { type AlbumColor, ERROR_MESSAGE, store, WorkflowRunner } from '@/store'
import { albumSummaries } from '@/workflows/albums/albumSummaries'
import { sendPicture } from '@/workflows/pictures/pictureUpload'
import {
  bringSavedItems,
  notExistingMomentsAlbumUpdate,
  notPublicMomentsAlbumUpdate,
  removedPermissionsUpdate,
} from '@/workflows/updates'
import type { CoverEntry } from './covers'

interface AlbumForm {
  timelineId: string
  title: string
  isPublic: boolean
  color: AlbumColor
  cover?: CoverEntry
}

type Saved = { media?: Parameters<typeof sendPicture>[0][] | null }

const detailsOf = ({ timelineId, title, isPublic, color, cover }: AlbumForm) => {
  const { activeAlbumsTab: type } = store.getState()
  const coverId = cover?.customCover ? null : cover?.id
  return { title, type, timelineId, isPublic: +isPublic, colorId: color.id, coverId, mimetype: 'jpg' }
}

/** Gives the address of an own picture once it is in its place. */
async function uploadOwnCover({ media }: Saved, cover?: CoverEntry) {
  return (cover?.customCover && (await sendPicture(media?.[0] ?? null, cover.file_path))) || null
}

/** Gives "full" when there is no room, and otherwise whether the editor is done. */
export async function submitAlbumCreate(form: AlbumForm, draftId: string): Promise<boolean | 'full'> {
  const file = form.cover?.customCover ? form.cover.file_path : ''
  const isWanted = rememberScreen()
  const created = await WorkflowRunner.run(['albums', 'createAlbum'], { ...detailsOf(form), file, draftId })
  if (created === ERROR_MESSAGE.STORAGE_FULL) return 'full'
  if (created === ERROR_MESSAGE.FORBIDDEN_RESOURCE) {
    await removedPermissionsUpdate()
    return true
  }
  if (!created || typeof created === 'string') return false

  const coverLink = await uploadOwnCover(created, form.cover)
  if (!isWanted()) return true
  const { childColors, colorCode } = form.color
  rootNavigate('AlbumCollections', {
    id: created.id,
    title: form.title,
    counters: '0 / 0',
    isPrivateAlbum: !form.isPublic,
    color: colorCode,
    collectionColor: childColors[1] ?? childColors.find((shade) => shade.colorCode),
    coverLink,
    coverId: form.cover?.customCover ? null : form.cover?.id,
  })
  return true
}

const refusals: Partial<Record<string, () => Promise<void>>> = {
  [ERROR_MESSAGE.ALBUM_NOT_EXIST]: notExistingMomentsAlbumUpdate,
  [ERROR_MESSAGE.ALBUM_IS_PRIVATE]: notPublicMomentsAlbumUpdate,
  [ERROR_MESSAGE.FORBIDDEN_RESOURCE]: removedPermissionsUpdate,
}

/**
 * Gives what the screen of the album shows from now on; nothing if it can't be shown any more, false to try again.
 *
 * No screen opens the editor for a stored album yet. This sends the whole form, its privacy included, and would undo what
 * another phone has changed meanwhile: whoever connects it has to take from the latest albums what was not touched here.
 */
export async function submitAlbumUpdate(form: AlbumForm, albumId: string, presentCover?: string | null) {
  const isNewPicture = form.cover?.customCover && form.cover.file_path !== presentCover
  const file = isNewPicture ? form.cover?.file_path : undefined
  const saved = await WorkflowRunner.run(['albums', 'updateAlbum'], { ...detailsOf(form), id: albumId, file })
  if (!saved) return false
  if (typeof saved === 'string') return void (await refusals[saved]?.())

  const coverLink = isNewPicture ? await uploadOwnCover(saved, form.cover) : form.cover?.customCover && presentCover
  await bringSavedItems()
  const album = albumSummaries()(store.getState())?.find(({ id }) => id === albumId)
  return {
    id: albumId,
    title: form.title,
    counters: `${album?.filled_album_collections ?? 0} / ${album?.total_album_collections ?? 0}`,
    isPrivateAlbum: !form.isPublic,
    color: form.color.colorCode,
    coverLink: coverLink || null,
    coverId: form.cover?.customCover ? null : form.cover?.id,
    isReserved: 0,
  }
}
