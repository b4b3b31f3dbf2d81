/*
 * Draws the rows inside an opened album: one for each card, and one that leads to making a new
 * card. Pressing a card copies the current post into it, with the row dimmed and disabled
 * meanwhile; a full card shows a short notice instead. `Cover` picks the picture of a card from
 * its first post and its link, with drawings for audio and for journals without a picture. The
 * new-card row copies nothing itself but pushes the album's screen with its creation dialog
 * requested.
 */
import { StackActions, useNavigation } from '@react-navigation/native'
import { memo, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { getCachedUrl } from '@/api/files/mediaFiles'
import type { RootParams } from '@/bridge/routes'
import { SlideIn300, SlideOut300 } from '@/components/animation/motion'
import { JournalArt } from '@/components/art/posts/JournalArt'
import { SingingBird } from '@/components/art/posts/SingingBird'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { AddCardIcon } from '@/components/icons/menu/AddCardIcon'
import { Text } from '@/components/Text'
import { bgDefault, btnDisabled, floatingShadow, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import { type AlbumRecord, kindOf } from '@/store'
import {
  type AlbumCard,
  cardOfAlbum,
  getCorrectCardData,
  MAX_SELECTED_ASSETS_LIMIT,
} from '@/workflows/albums/albumCards'
import { copyCurrentPost } from '@/workflows/albums/copyToCard'

/**
 * The cover takes the same height, so that it fills its row from top to bottom.
 */
export const rowHeight = 65
const noticeTime = 1500

interface CopyToAlbumCardRowProps {
  card: AlbumCard
  album: AlbumRecord
  /** It has come while the album was open. */
  isNew: boolean
}

/** A card that the post can be copied into. */
export const CopyToAlbumCardRow = memo(function CopyToAlbumCardRow({ card, album, isNew }: CopyToAlbumCardRowProps) {
  const { t } = useTranslation()
  const [isBusy, run] = useBusy()
  const [isTold, setIsTold] = useState(false)
  const { metadata, cardContent } = card
  // Counts the entries of the card's content, which are keyed, not listed.
  const count = Object.keys(cardContent).length
  // A card beyond the limit counts as full, too, not just one that meets it exactly.
  const isFull = count >= MAX_SELECTED_ASSETS_LIMIT

  // Takes the notice away after 1500 milliseconds. The row is disabled while it shows, so presses
  // cannot prolong it, and the cleanup stops the timer if the row goes first.
  useEffect(() => {
    if (!isTold) return
    const timer = setTimeout(() => setIsTold(false), noticeTime)
    return () => clearTimeout(timer)
  }, [isTold])

  // A full card is dimmed but can still be pressed, as that is how somebody learns why nothing is
  // copied. `run` keeps the row busy until the copy has settled.
  const copy = () => {
    if (isFull) setIsTold(true)
    else run(() => copyCurrentPost(cardOfAlbum(card, album)))
  }

  return (
    <Animated.View entering={isNew ? FadeIn.duration(300) : undefined}>
      <CustomPressable
        aria-label={`${metadata.name}, ${count} / ${MAX_SELECTED_ASSETS_LIMIT}`}
        disabled={isBusy || isTold}
        pressedOpacity={0.5}
        buttonStyle={styles.row}
        onPress={copy}
      >
        <View style={[styles.content, (isFull || isBusy) && styles.dimmed]}>
          <View style={styles.cover}>
            <Cover card={card} />
          </View>
          <Text variant="semiBold14" numberOfLines={2} style={styles.name}>
            {isBusy ? '' : metadata.name}
          </Text>
          <Text variant="semiBold14">{`${count} / ${MAX_SELECTED_ASSETS_LIMIT}`}</Text>
        </View>
        {isBusy && <Preloader showPreloader isConfined />}
      </CustomPressable>
      {isTold && (
        <View style={styles.notice}>
          <Animated.View role="alert" entering={SlideIn300} exiting={SlideOut300}>
            <Text variant="semiBold14" style={styles.pill}>
              {t('copyToAlbumMaxPickedErrorTitle')}
            </Text>
          </Animated.View>
        </View>
      )}
    </Animated.View>
  )
})

/**
 * Audio gets its drawing whatever the link is, a journal only when it has no link. Anything else
 * without an address leaves the cover empty.
 */
function Cover({ card }: { card: AlbumCard }) {
  const { firstPostForCover: first, link } = getCorrectCardData(card)
  const [isBroken, setIsBroken] = useState(false)
  const kind = kindOf(first?.type)
  if (kind === 'audio') return <SingingBird width={50} height={50} />
  if (kind === 'journal' && !link) return <JournalArt width={44} height={44} />

  const whole = first?.media?.file_path
  // The link comes first; if it fails to load, the whole file of the first post takes its place,
  // where there is one. If that fails as well, the state is already set and nothing is tried
  // again.
  const address = isBroken && whole ? whole : link
  if (!address) return null
  // The card's own cover is shown uncropped with a margin, a photo is cropped to a rounded square.
  const isDrawn = address === card.metadata.coverUrl
  return (
    <Image
      source={getCachedUrl(address)}
      recyclingKey={address}
      accessibilityLabel=""
      contentFit={isDrawn ? 'contain' : 'cover'}
      style={isDrawn ? styles.drawn : styles.picture}
      onError={() => setIsBroken(true)}
    />
  )
}

/** Leads to a new card of the album that gets the post at once. */
export function NewFolderRow({ album }: { album: AlbumRecord }) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const create = () => {
    const params: RootParams['AlbumCollections'] = {
      id: album.id,
      title: album.name,
      isPrivateAlbum: !album.isPublic,
      color: album.color?.colorCode,
      collectionColor: album.collectionColor,
      openCreateCardModal: true,
    }
    // Pushed rather than navigated to, so this screen stays below it in the stack even if the same
    // route is open further down.
    navigation.dispatch(StackActions.push('AlbumCollections', params)) // whoever made the card comes back here
  }

  return (
    <CustomPressable pressedOpacity={0.5} buttonStyle={[styles.row, styles.addRow]} onPress={create}>
      <View style={styles.content}>
        <View style={styles.cover}>
          <AddCardIcon />
        </View>
        <Text variant="semiBold14" style={styles.name}>
          {t('copyToAlbumsAddFolder')}
        </Text>
      </View>
    </CustomPressable>
  )
}

/**
 * The notice lies over the whole row and lets touches through. A contained cover has 65 - 2 * 8 =
 * 49 of height left inside its margins.
 */
const styles = StyleSheet.create({
  row: { height: rowHeight, alignItems: 'stretch', backgroundColor: bgDefault },
  addRow: { backgroundColor: btnDisabled },
  content: { flexDirection: 'row', alignItems: 'center', paddingEnd: 15 },
  dimmed: { opacity: 0.3 },
  cover: { width: '20%', height: rowHeight, alignItems: 'center', justifyContent: 'center' },
  drawn: { alignSelf: 'stretch', flex: 1, margin: 8 },
  picture: { width: 50, height: 50, borderRadius: 10 },
  name: { flex: 1, marginEnd: 10 },
  notice: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  pill: {
    paddingHorizontal: 20,
    paddingVertical: 12,
    borderRadius: 24,
    backgroundColor: white,
    boxShadow: floatingShadow,
  },
})
