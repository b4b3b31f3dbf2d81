/*
 * Lays out the row of actions for the item on screen. Like is there in every case, while comments,
 * sharing and copying each depend on a permission or on what the caller passes. The first three go
 * through Counted, which puts the number below the icon and into the label; copying has a button
 * of its own at the far end of the row.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { may, useCustomSelector } from '@/store'
import { CustomPressable } from '../buttons/CustomPressable'
import { LineIcon } from '../icons/LineIcon'
import { NewShare } from '../icons/menu/NewShare'
import { NewComment } from '../icons/viewer/NewComment'
import { Text } from '../Text'
import { bgDefault, HIT_SLOP } from '../tokens'
import { BeatingHeart } from './BeatingHeart'
import type { GalleryFooterSheetProps } from './GalleryFooterSheet'

/** Likes, comments, sharing and copying, with how many there are. */
export function FooterButtons(props: GalleryFooterSheetProps & { canComment: boolean }) {
  const { galleryName, timelineId, isLikedByMe, allLikesLength, itemType, canComment } = props
  const { shouldRenderShare, addToAlbum, handleLike, handleCommentsNavigate, handleShare } = props
  const { t } = useTranslation()
  // Asked for the Timeline of this item. Either this permission or shouldRenderShare is enough to
  // bring up the share button.
  const mayDownload = useCustomSelector(may('content_download', timelineId))
  // Needs a handler as well as a fitting type: measurements and birthdays are left out even when
  // addToAlbum is given. An item without a type passes.
  const canBeCopied = !!addToAlbum && itemType !== 'measurement' && itemType !== 'birthday'

  return (
    <View style={styles.row}>
      <Counted
        label={t('viewerLike')}
        isOn={isLikedByMe}
        count={allLikesLength}
        icon={<BeatingHeart isLiked={isLikedByMe} />}
        onPress={handleLike}
      />
      {canComment && (
        <Counted
          label={t('Comments')}
          count={(galleryName === 'Timeline' ? props.allTimelineCommentsLength : props.allAlbumCommentsLength) ?? 0}
          icon={<NewComment />}
          onPress={handleCommentsNavigate}
        />
      )}
      {(shouldRenderShare || mayDownload) && (
        <Counted label={t('Share')} icon={<NewShare width={28} height={28} />} onPress={handleShare} />
      )}
      {canBeCopied && (
        <CustomPressable
          aria-label={t('copyToAlbum')}
          hitSlop={HIT_SLOP.galleryFooter}
          buttonStyle={styles.copy}
          onPress={addToAlbum}
        >
          <LineIcon name="copy-to-album" />
        </CustomPressable>
      )}
    </View>
  )
}

interface CountedProps {
  label: string
  /**
   * Given only for a button that can be on or off. False and undefined differ: false still makes
   * it a toggle, with a pressed state and no dimming under the finger.
   */
  isOn?: boolean
  count?: number
  icon: ReactNode
  onPress: () => void
}

/**
 * A count of 3 is read out as the label followed by ", 3"; with 0 or no count the label stands
 * alone and no number is drawn.
 */
const Counted = ({ label, isOn, count = 0, icon, onPress }: CountedProps) => (
  <CustomPressable
    aria-label={count ? `${label}, ${count}` : label}
    aria-pressed={isOn}
    hitSlop={HIT_SLOP.galleryFooter}
    pressedOpacity={isOn === undefined ? undefined : 1}
    buttonStyle={styles.button}
    onPress={onPress}
  >
    {icon}
    {count > 0 && (
      <Text variant="semiBold10" style={styles.count}>
        {count}
      </Text>
    )}
  </CustomPressable>
)

/**
 * The icon keeps to the top of its button, which leaves the lower part for the number at 29. The
 * automatic margin pushes the copy button to the end of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, height: 40, marginHorizontal: 15 },
  button: { width: 32, height: 40, justifyContent: 'flex-start' },
  count: { position: 'absolute', top: 29, lineHeight: 12 },
  copy: { width: 40, height: 40, marginStart: 'auto', borderRadius: 20, backgroundColor: bgDefault },
})
