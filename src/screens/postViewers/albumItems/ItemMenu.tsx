import { useState } from 'react'
import { MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { OPEN_AFTER_MINI_MENU_DELAY } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { type CardContentItem, may, ownsTimeline, postById, useCustomSelector } from '@/store'
import type { ItemActions } from './useItemActions'

interface ItemMenuProps {
  item: CardContentItem
  timelineId: string
  actions: ItemActions
}

/** What can be done with the item in view, as far as the user may do it. */
export function ItemMenu({ item, timelineId, actions }: ItemMenuProps) {
  const [isOpen, setIsOpen] = useState(false)
  const mayAdd = useCustomSelector(may('create_album', timelineId))
  const mayCopy = useCustomSelector(may('update_timeline', timelineId))
  const mayDownload = useCustomSelector(may('content_download', timelineId))
  const isOwner = useCustomSelector(ownsTimeline(timelineId))
  const isTheirs = useCustomSelector((state) => state.userId === item.publisherId) || isOwner
  // The item goes on naming its copy for a while after that was deleted.
  const isOnTimeline = useCustomSelector((state) => !!postById(item.postId)(state))

  // Another item came into view: an open menu would act on it.
  useWhenever([item.id], () => setIsOpen(false))

  const closing = (isAllowed: boolean, act: () => unknown, delay?: number) =>
    isAllowed
      ? () => {
          setIsOpen(false)
          if (delay) setTimeout(act, delay)
          else act()
        }
      : undefined
  const later = OPEN_AFTER_MINI_MENU_DELAY

  return (
    <MiniMenuButton
      modalState={isOpen}
      setModalState={setIsOpen}
      itemsConfiguration={{
        typeOfEnterExitAnimation: MiniMenuAnimations.RIGHT_CORNER,
        itemType: item.type,
        currentCaption: item.caption ?? '',
        isOnlyDelete: !isProcessed(item),
        copyToTimeLineCallbackDisable: isOnTimeline,
        editCaptionCallback: closing(isTheirs, () => actions.refBottomSheetInput.current?.present(), later),
        addMediaCallback: closing(mayAdd, () => actions.addContentSheet.current?.present(), later),
        editCardContentCallback: closing(isOwner, actions.handleEditAllMedia),
        onMagicWandCallback: closing(isTheirs, actions.editImageHandle),
        editJournalCallback: closing(isTheirs, actions.handlePressChangeDetails),
        editDateCallback: closing(isTheirs, () => actions.setIsShowDateRange(true), later),
        editLocationCallback: closing(isTheirs, () => actions.refBottomSheetInputLocation.current?.present(), later),
        editKeywordsCallback: closing(isTheirs, actions.handleKeywordsEdit),
        downloadOriginalCallback: closing(mayDownload || mayAdd, () => actions.handleSharing(true)),
        copyToTimeLineCallback: closing(mayCopy, actions.handleCopyToTimeline),
        deleteCallback: closing(isTheirs, actions.handleDeleteMedia),
      }}
    />
  )
}

/** Until the service has made its sizes, an item can only be deleted. */
function isProcessed({ type, media }: CardContentItem) {
  if (!media) return type === 'brisvale:journal'
  return type === 'brisvale:audio' ? !!media.file_path : media.mediaSizes.length > 0
}
