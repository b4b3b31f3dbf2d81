import { MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { useMiniMenu } from '@/components/miniMenu/useMiniMenu'
import { OPEN_AFTER_MINI_MENU_DELAY } from '@/components/tokens'
import { type CardContentItem, may, ownsTimeline, postById, useCustomSelector } from '@/store'
import { isShownOn } from '@/workflows/posts/createPostsOnce'
import type { ItemActions } from './useItemActions'

interface ItemMenuProps {
  item: CardContentItem
  timelineId: string
  actions: ItemActions
}

/** What can be done with the item in view, as far as the user may do it. */
export function ItemMenu({ item, timelineId, actions }: ItemMenuProps) {
  const { menu, afterClosing } = useMiniMenu(item.id)
  const mayAdd = useCustomSelector(may('create_album', timelineId))
  const mayCopy = useCustomSelector(may('update_timeline', timelineId))
  const mayDownload = useCustomSelector(may('content_download', timelineId))
  const isOwner = useCustomSelector(ownsTimeline(timelineId))
  const isTheirs = useCustomSelector((state) => state.userId === item.publisherId) || isOwner
  // The item goes on naming its copy for a while after that was deleted. One that was chosen from the phone names none,
  // although its photo can be on the Timeline as well. A story isn't there because its photo is.
  const file = item.type === 'brisvale:journal' ? null : item.media
  const isOnTimeline = useCustomSelector(
    (state) => !!postById(item.postId)(state) || (!!file && isShownOn(timelineId, file)),
  )

  const onlyIf = (isAllowed: boolean, act: () => unknown, delay?: number) =>
    isAllowed ? afterClosing(act, delay) : undefined
  const later = OPEN_AFTER_MINI_MENU_DELAY

  return (
    <MiniMenuButton
      {...menu}
      itemsConfiguration={{
        typeOfEnterExitAnimation: MiniMenuAnimations.RIGHT_CORNER,
        itemType: item.type,
        currentCaption: item.caption ?? '',
        isOnlyDelete: !isProcessed(item),
        copyToTimeLineCallbackDisable: isOnTimeline,
        deletedId: item.id,
        editCaptionCallback: onlyIf(isTheirs, actions.handleCaptionEdit, later),
        addMediaCallback: onlyIf(mayAdd, actions.handleAddContent, later),
        editCardContentCallback: onlyIf(isOwner, actions.handleEditAllMedia),
        onMagicWandCallback: onlyIf(isTheirs, actions.editImageHandle),
        editJournalCallback: onlyIf(isTheirs, actions.handlePressChangeDetails),
        editDateCallback: onlyIf(isTheirs, () => actions.setIsShowDateRange(true), later),
        editLocationCallback: onlyIf(isTheirs, actions.handleLocationEdit, later),
        editKeywordsCallback: onlyIf(isTheirs, actions.handleKeywordsEdit),
        downloadOriginalCallback: onlyIf(mayDownload || mayAdd, () => actions.handleSharing(true)),
        copyToTimeLineCallback: onlyIf(mayCopy, actions.handleCopyToTimeline),
        deleteCallback: onlyIf(isTheirs, actions.handleDeleteMedia),
      }}
    />
  )
}

/** Until the service has made its sizes, an item can only be deleted. */
function isProcessed({ type, media }: CardContentItem) {
  if (!media) return type === 'brisvale:journal'
  return type === 'brisvale:audio' ? !!media.file_path : media.mediaSizes.length > 0
}
