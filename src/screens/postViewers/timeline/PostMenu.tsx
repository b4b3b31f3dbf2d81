import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { OPEN_AFTER_MINI_MENU_DELAY } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import type { TimelinePost } from '@/store'
import type { PostActions } from './usePostActions'

interface PostMenuProps {
  post: TimelinePost
  actions: PostActions
  onShare: () => void
  /** Where the post can go into an album. */
  onCopy?: () => void
}

/** What can be done with the post in view. */
export function PostMenu({ post, actions, onShare, onCopy }: PostMenuProps) {
  const navigation = useNavigation()
  const [isOpen, setIsOpen] = useState(false)

  // Another post came into view: an open menu would act on it.
  useWhenever([post.id], () => setIsOpen(false))

  const closing = (act: () => unknown, delay?: number) => () => {
    setIsOpen(false)
    if (delay) setTimeout(act, delay)
    else act()
  }
  const { id: postId, weight: kg, height: cm, date } = post

  return (
    <MiniMenuButton
      modalState={isOpen}
      setModalState={setIsOpen}
      itemsConfiguration={{
        typeOfEnterExitAnimation: MiniMenuAnimations.RIGHT_CORNER,
        itemType: post.type,
        currentCaption: post.caption ?? '',
        editCaptionCallback: closing(actions.handleCaptionEdit, OPEN_AFTER_MINI_MENU_DELAY),
        onMagicWandCallback: closing(actions.editImageHandle),
        editJournalCallback: closing(() =>
          navigation.navigate('JournalInfo', { editJournal: true, currentPost: post }),
        ),
        editMeasurementCallback: closing(() =>
          navigation.navigate('MeasurementInfo', { editPost: true, postId, kg, cm, date }),
        ),
        editDateCallback: closing(actions.handleDateEdit, OPEN_AFTER_MINI_MENU_DELAY),
        editLocationCallback: closing(actions.handleLocationEdit, OPEN_AFTER_MINI_MENU_DELAY),
        editKeywordsCallback: closing(actions.handleKeywordsEdit),
        editBirthdayCallback: closing(actions.handleEditBirthday),
        downloadOriginalCallback: closing(onShare),
        copyToAlbumCallback: onCopy && closing(onCopy),
        deleteCallback: closing(actions.handleDelete),
      }}
    />
  )
}
