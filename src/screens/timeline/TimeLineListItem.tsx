/*
 * Picks the tile component for one feed item and works out the props it needs. A prompt goes
 * straight to its own tile, while a post first passes through shared preparation: its file, its
 * marks and its actions. A switch on the post's type then hands these to the matching tile. What
 * the tiles have in common, such as delete mode, uploads and the open pill, arrives in extraData.
 * The outer component is memoized, so a new extraData object redraws the tiles even when their
 * items are unchanged.
 */
import { memo, useLayoutEffect, useRef, useState } from 'react'
import { rootNavigate } from '@/bridge/navigation'
import type { FeedContext } from '@/bridge/routeRecords'
import { GalleryGridItem } from '@/components/tiles/GalleryGridItem'
import type { GridItemStyle } from '@/components/tiles/gridPattern'
import { TimeLineAudioItem } from '@/components/tiles/TimeLineAudioItem'
import { TimeLineBirthdayItem } from '@/components/tiles/TimeLineBirthdayItem'
import { TimeLineJournalItem } from '@/components/tiles/TimeLineJournalItem'
import { TimeLineMeasurementItem } from '@/components/tiles/TimeLineMeasurementItem'
import { TimeLinePromptItem } from '@/components/tiles/TimeLinePromptItem'
import { useMissingFile } from '@/components/useMissingFile'
import { fullDate } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { impact } from '@/platform/device/haptics'
import type { TimelinePost, TimelinePrompt } from '@/store'
import { isPost, type TimelineFeedItem } from './feed/rowGroups'

interface PlaceProps {
  /** Its place in the group. */
  index: number
  extraData: FeedContext
  gridItemStyle: GridItemStyle
}

/** One item of the feed as the tile of its kind. */
export const TimeLineListItem = memo(function TimeLineListItem({
  item,
  ...place
}: PlaceProps & { item: TimelineFeedItem }) {
  // Two components rather than one branch, because Post calls hooks that a prompt has no use for,
  // and hooks may not be called conditionally.
  return isPost(item) ? <Post post={item} {...place} /> : <Prompt prompt={item} {...place} />
})

function Post({ post, extraData, gridItemStyle }: PlaceProps & { post: TimelinePost }) {
  const { id, caption, content, publisher, albumCardInfoSection } = post
  const { isDeleteMode, isBrisvaleIndicationActivated, currentPill, onPressPill, groupData, userId } = extraData
  // The first media entry alone stands for the post. It is undefined when there is no media, hence
  // the optional chaining further down.
  const [file] = post.media
  useTranslation()

  const { openMenu, toggleSelectedForDelete } = useActions(post, extraData)

  // Worked out for posts of all types, though just the gallery and audio tiles receive it, since a
  // hook cannot sit inside a branch of the switch.
  const isMissing = !!useMissingFile(file, { type: post.type, upload: extraData.uploadsData[id], isTile: true })
  const isPillActive = currentPill === id
  /** In a small place the open pill takes all the room there is. */
  const hasRoomForMarks = !(isPillActive && gridItemStyle.hiddenElement)
  // The summaries are booleans, not counts. A like by the user is enough for the first one, even
  // while displayLikes is empty.
  const common = {
    id,
    gridItemStyle,
    isDeleteMode,
    likesSumm: hasRoomForMarks && (!!post.isLikedByMe || post.displayLikes.length > 0),
    commentsSum: hasRoomForMarks && post.displayComments.length > 0,
  }
  // For the gallery, journal and audio tiles. The measurement and birthday tiles do not get these.
  const controls = {
    albumCardInfoSection,
    isBrisvaleIndicationActivated,
    isPillActive,
    onPressPill,
    uploadsData: extraData.uploadsData[id],
  }

  switch (post.type) {
    case 'photo':
    case 'video':
    case 'brisvale:photo':
    case 'brisvale:video': {
      // A file with at least one entry in mediaSizes counts as compressed and is shown from
      // file_path. Until then the link is original_filename. With no file at all this is false and
      // the link is undefined.
      const isCompressingFinished = !!file?.mediaSizes.length
      return (
        <GalleryGridItem
          {...common}
          {...controls}
          label={caption?.trim() || fullDate(post.date)}
          mimetype={file?.mimetype}
          thumbnail={post.thumbnail}
          link={(isCompressingFinished ? file?.file_path : file?.original_filename) ?? undefined}
          isCompressingFinished={isCompressingFinished}
          isMissing={isMissing}
          isPublisher={extraData.isUserTimelineOwner || publisher.id === userId}
          selectedForDelete={id in extraData.postsSelectedForDelete}
          toggleSelectedForDelete={toggleSelectedForDelete}
          onLongPress={openMenu}
        />
      )
    }
    case 'journal':
    case 'brisvale:journal':
      return (
        <TimeLineJournalItem
          {...common}
          {...controls}
          caption={caption}
          content={content}
          link={file?.file_path ?? file?.original_filename}
          onLongPress={openMenu}
        />
      )
    case 'audio':
    case 'brisvale:audio':
      return <TimeLineAudioItem {...common} {...controls} item={post} isMissing={isMissing} onLongPress={openMenu} />
    case 'measurement':
      return (
        <TimeLineMeasurementItem
          {...common}
          weight={post.weight}
          height={post.height}
          extraData={extraData}
          timelineId={post.timelineId}
          onLongPress={openMenu}
        />
      )
    // With groupData the subject type is looked up by the post's timelineId, because a group mixes
    // posts of several subjects. It is undefined if no subject matches. Without groupData the type
    // comes from extraData itself.
    case 'birthday':
      return (
        <TimeLineBirthdayItem
          id={id}
          gridItemStyle={gridItemStyle}
          isDeleteMode={isDeleteMode}
          babyName={content ?? ''}
          date={post.date}
          createdAt={post.createdAt}
          typeOfSubject={
            groupData ? groupData.find((subject) => subject.id === post.timelineId)?.metaData.type : extraData.type
          }
          onLongPress={openMenu}
        />
      )
    default:
      // Checked by the compiler: a type added to TimelinePost without a case above makes this line
      // fail to compile.
      post.type satisfies never
      return null // a newer version of the app knows what it is
  }
}

/** What can be done with a post. The functions stay the same, so that a tile is drawn again only when it changes. */
function useActions(post: TimelinePost, extraData: FeedContext) {
  // The functions below are created once and would go on seeing the props of the first render, so
  // they read the current ones from here.
  const latest = useRef({ post, extraData })
  // Without a dependency list this runs on each commit. Being a layout effect, it updates the ref
  // synchronously, so a press does not meet the values of the render before.
  useLayoutEffect(() => {
    latest.current = { post, extraData }
  })

  // The initializer of useState runs once per mounted tile, which keeps both functions identical
  // between renders. The menu does not open in delete mode or when handleCheckAccessToLongTap
  // refuses the publisher, and then there is no vibration either. The modal receives just
  // baby_name and groupData out of the larger context.
  const [actions] = useState(() => ({
    openMenu(extraThumbnailUri?: string) {
      const { post: item, extraData } = latest.current
      if (extraData.isDeleteMode || !extraData.handleCheckAccessToLongTap(item.publisher.id)) return
      impact('heavy')
      const { baby_name, groupData } = extraData
      rootNavigate('TimelineItemModal', { item, extraThumbnailUri, extraData: { baby_name, groupData } })
    },
    toggleSelectedForDelete: () => latest.current.extraData.toggleSelectedForDelete(latest.current.post),
  }))
  return actions
}

/**
 * Prompts have no long-press menu; a press goes to the handler in extraData. Places count from
 * zero, so index 4 is the fifth tile of its group.
 */
const Prompt = ({ prompt, index, extraData, gridItemStyle }: PlaceProps & { prompt: TimelinePrompt }) => (
  <TimeLinePromptItem
    gridItemStyle={gridItemStyle}
    title={prompt.name}
    color={prompt.album.collectionColor?.colorCode}
    animationUrl={prompt.animationUrl}
    link={prompt.coverUrl}
    mimetype="jpg"
    isBigTile={index === 4}
    isDeleteMode={extraData.isDeleteMode}
    onPressPromptItem={extraData.onPressPromptItem}
  />
)
