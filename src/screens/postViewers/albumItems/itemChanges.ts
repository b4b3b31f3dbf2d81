import { somethingWentWrongPopUp, storageFullPopUp } from '@/bridge/popUps'
import { ERROR_MESSAGE } from '@/store'
import { timelineToFill } from '@/workflows/albums/cardItems'
import { notPublicMomentsAlbumUpdate, removedPermissionsUpdate } from '@/workflows/updates'

const {
  ALBUM_NOT_EXIST,
  ALBUM_IS_PRIVATE,
  CARD_NOT_EXIST,
  CONTENT_NOT_EXIST,
  FORBIDDEN_RESOURCE,
  STORAGE_FULL: NO_SPACE,
} = ERROR_MESSAGE

interface Screen {
  albumId: string
  navigate: (name: 'Albums') => unknown
  goBack: () => unknown
}

/**
 * What an answer about an item of a card means. Whatever went wrong, people hear of it; what is not there any more is
 * left, by the screen that was at it.
 */
export async function outcomeOf(answer: unknown, screen: Screen): Promise<'done' | 'gone' | 'failed'> {
  if (answer === ALBUM_NOT_EXIST || answer === ALBUM_IS_PRIVATE) {
    await notPublicMomentsAlbumUpdate()
    screen.navigate('Albums')
    return 'gone'
  }
  if (answer === CARD_NOT_EXIST || answer === CONTENT_NOT_EXIST || answer === FORBIDDEN_RESOURCE) {
    screen.goBack()
    await (answer === FORBIDDEN_RESOURCE ? removedPermissionsUpdate() : notPublicMomentsAlbumUpdate())
    return 'gone'
  }
  if (answer === NO_SPACE) storageFullPopUp({ timelineIds: [timelineToFill(screen.albumId)] })
  else if (answer) return 'done'
  else somethingWentWrongPopUp()
  return 'failed'
}
