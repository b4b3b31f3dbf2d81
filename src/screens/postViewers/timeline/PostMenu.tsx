/*
 * Offers the actions on one post as the items of a menu button. The callbacks pass through
 * `afterClosing` of the menu that useMiniMenu keeps for this post. Most of the work lies in the
 * actions handed in, but journals and measurements are edited on screens of their own, to which
 * the menu navigates itself.
 */
import { useNavigation } from '@react-navigation/native'
import { MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { useMiniMenu } from '@/components/miniMenu/useMiniMenu'
import { OPEN_AFTER_MINI_MENU_DELAY } from '@/components/tokens'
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
  // Needed for those two screens alone: JournalInfo is given the whole post, MeasurementInfo its
  // single values.
  const navigation = useNavigation()
  const { menu, afterClosing } = useMiniMenu(post.id)
  // Renamed here because MeasurementInfo takes the weight as `kg` and the height as `cm`.
  const { id: postId, timelineId, weight: kg, height: cm, date } = post

  // The edits of caption, date and location also pass a delay to `afterClosing`. Without `onCopy`,
  // the copy callback stays undefined instead of becoming a wrapper around nothing.
  return (
    <MiniMenuButton
      {...menu}
      itemsConfiguration={{
        typeOfEnterExitAnimation: MiniMenuAnimations.RIGHT_CORNER,
        itemType: post.type,
        currentCaption: post.caption ?? '',
        deletedId: post.id,
        editCaptionCallback: afterClosing(actions.handleCaptionEdit, OPEN_AFTER_MINI_MENU_DELAY),
        onMagicWandCallback: afterClosing(actions.editImageHandle),
        editJournalCallback: afterClosing(() =>
          navigation.navigate('JournalInfo', { timelineId, editJournal: true, currentPost: post }),
        ),
        editMeasurementCallback: afterClosing(() =>
          navigation.navigate('MeasurementInfo', { timelineId, editPost: true, postId, kg, cm, date }),
        ),
        editDateCallback: afterClosing(actions.handleDateEdit, OPEN_AFTER_MINI_MENU_DELAY),
        editLocationCallback: afterClosing(actions.handleLocationEdit, OPEN_AFTER_MINI_MENU_DELAY),
        editKeywordsCallback: afterClosing(actions.handleKeywordsEdit),
        editBirthdayCallback: afterClosing(actions.handleEditBirthday),
        downloadOriginalCallback: afterClosing(onShare),
        copyToAlbumCallback: onCopy && afterClosing(onCopy),
        deleteCallback: afterClosing(actions.handleDelete),
      }}
    />
  )
}
