/*
 * Draws one album as a pressable row, with a box beneath it in which the album's cards unfold. The
 * parent decides whether the section is open and hears of a press through onToggle. The section
 * turns that decision into a height in points, and useUnfolding moves the box towards it. The same
 * hook says how long the card list has to stay mounted, which is until the box has finished
 * closing.
 */
import { memo, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { PrivateMark } from '@/components/icons/PrivateMark'
import { Text } from '@/components/Text'
import { foldersDefault } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import type { AlbumToCopyTo } from './albumsToCopyTo'
import { CopyToAlbumCardList } from './CopyToAlbumCardList'
import { rowHeight } from './CopyToAlbumCardRow'

interface CopyToAlbumSectionProps extends AlbumToCopyTo {
  isSearch: boolean
  isOpen: boolean
  height: number
  /** Below it while it is closed. */
  gap: number
  onToggle: () => void
}

/** An album, and its cards once it is open. */
export const CopyToAlbumSection = memo(function CopyToAlbumSection(props: CopyToAlbumSectionProps) {
  const { album, cards, isSearch, isOpen, height, gap, onToggle } = props
  const { t } = useTranslation()
  const cover = album.customCover?.file_path ?? album.coverUrl
  // The height is worked out rather than measured: three cards take 4 * rowHeight outside a
  // search, 3 * rowHeight in one, and nothing while closed. The list must fill just as many rows,
  // because the box clips whatever goes beyond.
  const room = isOpen ? (cards.length + (isSearch ? 0 : 1)) * rowHeight : 0
  const [isThere, style] = useUnfolding(room)

  return (
    <View style={{ marginBottom: gap }}>
      <CustomPressable
        aria-expanded={isOpen}
        pressedOpacity={0.7}
        buttonStyle={[
          styles.album,
          { height, backgroundColor: album.color?.colorCode ?? foldersDefault },
          isThere && styles.joined,
        ]}
        onPress={onToggle}
      >
        <View style={styles.cover}>
          {!!cover && (
            <Image source={getCachedUrl(cover)} accessibilityLabel="" contentFit="contain" style={styles.picture} />
          )}
        </View>
        <View style={styles.names}>
          <Text variant="bold14" numberOfLines={2}>
            {album.name}
          </Text>
          {!isSearch && <Text variant="semiBold13">{`${t('foldersSubHeaderText')} \u00b7 ${cards.length}`}</Text>}
        </View>
        {!album.isPublic && <PrivateMark size={22} />}
      </CustomPressable>
      <Animated.View style={[styles.cards, style]}>
        {isThere && <CopyToAlbumCardList album={album} cards={cards} isSearch={isSearch} />}
      </Animated.View>
    </View>
  )
})

/** Grows to a height and shrinks back. Says whether there is anything to see. */
function useUnfolding(room: number) {
  const [isThere, setIsThere] = useState(room > 0)
  // Set while rendering, so that the cards are there before the box begins to grow. The check of
  // isThere keeps this from rendering again and again.
  if (room > 0 && !isThere) setIsThere(true)
  // A section that is mounted open starts at its full height, without unfolding.
  const height = useSharedValue(room)

  useEffect(() => {
    height.value = withTiming(room, { duration: 400 }, (isDone) => {
      'worklet'
      // isDone is false when a newer animation has cut this one off, so a section reopened halfway
      // through closing keeps its cards. The callback runs on the UI thread, from where React
      // state can only be set by way of scheduleOnRN.
      if (isDone && !room) scheduleOnRN(setIsThere, false)
    })
  }, [room, height])
  return [isThere, useAnimatedStyle(() => ({ height: height.value }))] as const
}

const styles = StyleSheet.create({
  album: { flexDirection: 'row', justifyContent: 'flex-start', paddingEnd: 15, borderRadius: 10 },
  joined: { borderBottomStartRadius: 0, borderBottomEndRadius: 0 },
  cover: { width: '35%', height: '100%', padding: 6 },
  picture: { flex: 1 },
  names: { flex: 1, gap: 4 },
  cards: { overflow: 'hidden', borderBottomStartRadius: 10, borderBottomEndRadius: 10 },
})
