/*
 * Draws one row of the list: a bar that grows behind it, a round button with a sign, the name and
 * a note. It keeps no state of its own; everything follows from `selected` and `audio`, and a
 * press is only passed on. The same content is wrapped in two ways: in the preview the button
 * alone can be pressed, otherwise the whole row is one radio button.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { NoteIcon } from '@/components/icons/NoteIcon'
import { PauseIcon } from '@/components/icons/player/PauseIcon'
import { PlayIcon } from '@/components/icons/player/PlayIcon'
import { Text } from '@/components/Text'
import {
  accentDefault,
  bgDefault,
  foldersDefault,
  HIT_SLOP,
  txtDisabled,
  txtIcnDefault,
  white,
} from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import type { ActiveAudio } from '../useSoundtrack'

interface StudioAudioElementProps {
  trackName: string
  /** It is the one for the film. */
  selected: boolean
  /** Only its button can be pressed. */
  isPreview: boolean
  /** While it is the one that plays, or was until a moment ago. */
  audio?: ActiveAudio
  /** Plays it, or pauses. */
  onPress: () => void
}

/** A soundtrack to choose from: hearing it means taking it. */
export function StudioAudioElement({ trackName, selected, isPreview, audio, onPress }: StudioAudioElementProps) {
  const { t } = useTranslation()
  const isPlaying = !!audio?.isPlaying
  // The share that was heard, from 0 to 1: 5000 of 20000 ms give 0.25, a bar of 25%. While the
  // length is still 0 the check avoids dividing by it, and `Math.min` keeps a position beyond the
  // end from making the bar wider than the row.
  const heard = audio?.duration ? Math.min(1, audio.position / audio.duration) : 0
  /** When the music begins anew, the bar drops at once. */
  const barMoves = audio ? heard > 0 && moving(250) : moving(500)
  const Sign = isPlaying ? PauseIcon : PlayIcon
  // Loading goes before the other signs, because `isPlaying` is already true when a track has only
  // been asked for; the pause sign would appear before there is any sound.
  const sign = audio?.loading ? (
    <Preloader showPreloader whitePreloader isConfined />
  ) : (
    <Sign width={18} height={18} fill={white} />
  )
  const rowStyle = [styles.row, selected && styles.selected]
  const buttonStyle = [styles.button, selected && styles.selectedButton]

  // The bar stands first so that the button, the name and the note are drawn over it. Without
  // `audio` its width shrinks to 0 within 500 ms; during play each move takes 250 ms, a little
  // more than the 200 ms between two positions, so it glides without halting.
  const content = (
    <>
      <Animated.View style={[styles.heard, barMoves, { width: `${heard * 100}%` }]} />
      {isPreview ? (
        <CustomPressable
          aria-label={`${t(isPlaying ? 'pauseRecording' : 'playRecording')} ${trackName}`}
          hitSlop={HIT_SLOP.small}
          buttonStyle={buttonStyle}
          onPress={onPress}
        >
          {sign}
        </CustomPressable>
      ) : (
        <View style={buttonStyle}>{sign}</View>
      )}
      <Text variant="semiBold12" style={styles.name}>
        {trackName}
      </Text>
      <View>
        <NoteIcon stroke={selected ? accentDefault : txtDisabled} />
      </View>
    </>
  )
  // The row itself stays a plain view here, as the content already holds a pressable and one
  // should not lie within another.
  if (isPreview) return <View style={rowStyle}>{content}</View>
  return (
    <CustomPressable
      role="radio"
      aria-label={trackName}
      aria-checked={selected}
      pressedOpacity={0.7}
      buttonStyle={rowStyle}
      onPress={onPress}
    >
      {content}
    </CustomPressable>
  )
}

/** The bar is told its position five times a second. */
const moving = (transitionDuration: number) =>
  ({ transitionProperty: 'width', transitionDuration, transitionTimingFunction: 'linear' }) as const

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    gap: 12,
    height: 50,
    paddingHorizontal: 12,
    overflow: 'hidden',
    backgroundColor: bgDefault,
  },
  selected: { backgroundColor: white },
  heard: { position: 'absolute', left: 0, top: 0, bottom: 0, backgroundColor: foldersDefault },
  button: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: txtIcnDefault,
  },
  selectedButton: { backgroundColor: accentDefault },
  name: { flex: 1 },
})
