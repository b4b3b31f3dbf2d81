/*
 * Shows the written part of the footer sheet: title, origin, caption, and the first comment where
 * comments are allowed. GalleryFooterSheet hands over its props deferred but isRaised at once, so
 * the ground can change colour before the texts of a new item arrive. FirstComment gets the same
 * props and leads on to all comments through handleCommentsNavigate.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { getDateFromNow } from '@/formats/dates'
import { inOwnDirection } from '@/formats/ownDirection'
import { useTranslation } from '@/localization/translate'
import { settings } from '@/platform/settings'
import { markableText } from '@/platform/text/markableText'
import { Image } from '@/platform/views/Image'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text, TextSpan } from '../Text'
import { bgDefault, DeviceMetrics, FONT_MONTSERRAT, txtQuiet, white } from '../tokens'
import { Avatar } from '../widgets/Avatar'
import type { GalleryFooterSheetProps } from './GalleryFooterSheet'

interface FooterDescriptionProps extends GalleryFooterSheetProps {
  canComment: boolean
  /**
   * Whether the sheet is pulled up; it changes nothing but the background.
   */
  isRaised: boolean
}

/** Who added the item, where it comes from, its caption and what was said first. */
export const FooterDescription = memo(function FooterDescription(props: FooterDescriptionProps) {
  const { galleryName, brisvaleTitle, brisvaleImageLink, addedBy, location, caption, isRaised } = props
  // Only posts of the Timeline take their title and cover from an album card; for 'Moments' it is
  // ignored even if given.
  const card = galleryName === 'Timeline' ? props.cardInfo : undefined
  // An empty title falls through to the card's name as a missing one does, and with neither the
  // line is left out.
  const title = brisvaleTitle || card?.cardName
  // Tries the item's own image, then the card's cover, then the general cover from the settings.
  // That last one needs a card: without card and image there is no picture at all.
  const picture = brisvaleImageLink || (card && (card.coverUrl || settings.cardCoverUrl))

  return (
    <View style={[styles.description, isRaised && styles.raised]}>
      <View style={styles.head}>
        <View style={styles.lines}>
          {!!title && <Text variant="bold14">{title}</Text>}
          <Text variant="medium12">{addedBy}</Text>
          {!!location && (
            <Text variant="medium12" style={styles.muted}>
              {location}
            </Text>
          )}
        </View>
        {!!picture && <Image source={picture} accessibilityLabel="" contentFit="contain" style={styles.cover} />}
      </View>
      <Text variant="medium14" style={[styles.caption, markableText]}>
        {caption}
      </Text>
      {props.canComment && <FirstComment {...props} />}
    </View>
  )
})

/**
 * Rendered only where comments are allowed. It shows the first entry of allComments, and the link
 * to the rest once that list holds more than one.
 */
function FirstComment(props: GalleryFooterSheetProps) {
  const { galleryName, allComments, firstCommentUser, handleCommentsNavigate } = props
  const { t } = useTranslation()
  const [first] = allComments
  // An item without comments leaves no gap or heading behind.
  if (!first) return null
  // The total may exceed the comments that came along: with 2 of them and a total of 12 the link
  // says 12. Without a total it falls back to the length of the list.
  const count = galleryName === 'Timeline' ? props.allTimelineCommentsLength : props.allAlbumCommentsLength

  return (
    <>
      <View style={styles.comment}>
        <Avatar user={firstCommentUser} />
        <View style={styles.words}>
          <Text variant="regular14" style={markableText}>
            {!!firstCommentUser.nickname && <TextSpan style={styles.name}>{firstCommentUser.nickname} </TextSpan>}
            {inOwnDirection(first.text)}
          </Text>
          <Text variant="medium12" numberOfLines={2} style={styles.muted}>
            {getDateFromNow(first.created_at)}
          </Text>
        </View>
      </View>
      {allComments.length > 1 && (
        <CustomPressable buttonStyle={styles.all} onPress={handleCommentsNavigate}>
          <Text variant="semiBold14" style={styles.muted}>
            {t('viewAllCountComments', { count: count ?? allComments.length })}
          </Text>
        </CustomPressable>
      )}
    </>
  )
}

/**
 * The background fades for 200 ms between the two colours as the sheet goes up or down. The cast
 * keeps the transition entries from being checked against the style types.
 */
const styles = StyleSheet.create({
  description: {
    padding: 15,
    gap: 12,
    backgroundColor: white,
    transitionProperty: 'backgroundColor',
    transitionDuration: 200,
  } as object,
  raised: { backgroundColor: bgDefault },
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  lines: { flex: 1, gap: 4 },
  muted: { color: txtQuiet },
  cover: { width: 40, height: 40 },
  caption: { lineHeight: 20 },
  comment: { flexDirection: 'row', gap: 10 },
  words: { gap: 4, maxWidth: DeviceMetrics.window.width - 100 },
  name: { fontFamily: FONT_MONTSERRAT.BOLD },
  all: { alignSelf: 'flex-start' },
})
