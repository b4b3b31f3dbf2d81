/*
 * Draws a card in layers: the tile at the bottom, then a cover or the audio drawing, then the
 * texts and the small marks. The first item decides most of it, since its kind sets the text
 * colour, the words shown and whether a still must be made from a local video. An empty card shows
 * its link as a cover, while the tile gets the picture that useVideoStill returns. A text about
 * uploads hides both the count and the spinner.
 */
import { useEffect, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { getThumbnailFromLocalVideo } from '@/api/files/mediaFiles'
import { useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { AlbumCardTile } from '@/components/art/albums/AlbumCardTile'
import { SingingBird } from '@/components/art/posts/SingingBird'
import { CountCards } from '@/components/icons/albums'
import { PlayMark } from '@/components/icons/marks/PlayMark'
import { Text } from '@/components/Text'
import { bgDefault, onPhoto, txtIcnDefault } from '@/components/tokens'
import { Image } from '@/platform/views/Image'
import { StillDrawing } from '@/platform/views/StillDrawing'
import { type CardContentItem, kindOf } from '@/store'

interface CardFaceProps {
  name: string
  /** The colour of the album's cards. */
  color?: string
  /** The address of its cover. */
  link: string | null
  /**
   * Without it the card counts as empty and its link is drawn as the cover. It is not checked
   * against itemCount, so the caller has to keep the two in step.
   */
  firstItem?: CardContentItem
  itemCount: number
  /**
   * Has an effect only when there are items and no upload text.
   */
  isProcessed: boolean
  /** Its items on their way to storage. What shows them takes the place of the other marks. */
  uploadText?: string
  /** It lies above the others, because it is the one that is meant. */
  isEditOpened?: boolean
}

/** A card as a little folder: what it shows of its content, its name, and what is the matter with it. */
export function CardFace(props: CardFaceProps) {
  const { name, color, link, firstItem, itemCount, isProcessed, uploadText, isEditOpened } = props
  const { CARD_WIDTH, CARD_HEIGHT, COVER_WIDTH, COVER_HEIGHT } = useAlbumsLayoutSizes()
  const kind = kindOf(firstItem?.type)
  // Dark text is for cards without a photo behind it: empty ones, audio, and journals without a
  // file. A journal with a file path gets the light style, as a video does.
  const isDark = !firstItem || kind === 'audio' || (kind === 'journal' && !firstItem.media?.file_path)
  // Its colour also paints the count mark and the spinner, so both styles must carry one.
  const textStyle = isDark ? { color: txtIcnDefault } : onPhoto
  const picture = useVideoStill(link, kind === 'video')
  // An empty journal text falls through to the caption. For other kinds this is false, and the
  // double negation below keeps that and an empty text from being drawn.
  const words = kind === 'journal' && (firstItem?.journalText || firstItem?.caption)

  // Three items still being processed show the count at the top start and the spinner at the top
  // end. Once uploadText is set both vanish and the text stands below the name.
  return (
    <View style={{ width: CARD_WIDTH, height: CARD_HEIGHT }}>
      <AlbumCardTile
        cardWidth={CARD_WIDTH}
        cardHeight={CARD_HEIGHT}
        cardColor={color}
        link={picture}
        of={firstItem?.id}
        postType={firstItem?.type}
        albumCardLength={itemCount}
        backgroundColor={bgDefault}
        isEditOpened={isEditOpened}
      />
      {!firstItem && !!link && (
        <Image
          source={link}
          recyclingKey={link}
          accessibilityLabel=""
          contentFit="contain"
          style={[styles.cover, { width: COVER_WIDTH - 40, height: COVER_HEIGHT - 40 }]}
        />
      )}
      {kind === 'audio' && (
        <StillDrawing name="audio card" style={audioStyle}>
          <SingingBird width="58%" height="100%" />
          <PlayMark width={45} height={45} />
        </StillDrawing>
      )}
      <View style={styles.texts}>
        {!!words && (
          <Text variant="bold12" numberOfLines={2} style={[styles.words, textStyle]}>
            {words}
          </Text>
        )}
        <Text variant="bold14" numberOfLines={2} style={[styles.name, textStyle]}>
          {name}
        </Text>
        {!!uploadText && (
          <Text variant="bold14" style={[styles.name, textStyle]}>
            {uploadText}
          </Text>
        )}
      </View>
      {itemCount > 1 && !uploadText && (
        <StillDrawing name={`count ${textStyle.color}`} style={styles.count}>
          <CountCards width={24} height={24} stroke={textStyle.color} />
        </StillDrawing>
      )}
      {itemCount > 0 && !isProcessed && !uploadText && (
        <ActivityIndicator size={15} color={textStyle.color} style={styles.processing} />
      )}
    </View>
  )
}

/** A video that is on this device alone has no picture yet. */
function useVideoStill(link: string | null, isVideo: boolean) {
  // An address with http anywhere in it is used as it is; only other video addresses need a still.
  const isLocal = isVideo && !!link && !link.includes('http')
  // The still is kept with the link it was made from, so that one made for an earlier video can be
  // told apart.
  const [still, setStill] = useState<{ of: string; address: string }>()

  useEffect(() => {
    if (!isLocal) return
    let isWanted = true
    getThumbnailFromLocalVideo(link).then((address) => isWanted && setStill({ of: link, address }))
    return () => {
      // Runs when the link changes or the card goes away, so a thumbnail that arrives late is
      // dropped instead of replacing a newer one.
      isWanted = false
    }
  }, [isLocal, link])
  // When the link goes from video A to video B, the stored still belongs to A, so null is returned
  // until B's is ready. The picture of A never appears on B.
  return isLocal ? (still?.of === link ? still.address : null) : link
}

/** Above two lines of a name. */
const audioStyle = {
  ...StyleSheet.absoluteFill,
  top: 20,
  bottom: 56,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  gap: 4,
} as const

/**
 * The texts grow upwards from 14 above the edge. Two lines of a name take 2 × 17 = 34 and reach
 * 48, which stays below the 56 that audioStyle keeps free.
 */
const styles = StyleSheet.create({
  cover: { position: 'absolute', top: 30, alignSelf: 'center' },
  texts: { position: 'absolute', start: 15, end: 18, bottom: 14, gap: 5 },
  words: { lineHeight: 15 },
  name: { lineHeight: 17 },
  count: { position: 'absolute', top: 15, start: 15 },
  processing: { position: 'absolute', top: 28, end: 15 },
})
