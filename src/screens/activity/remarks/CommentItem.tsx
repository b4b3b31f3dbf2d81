/*
 * Draws one comment with its author, and a bin beside it if the user may remove it. A swipe and a
 * press both open the row through the same Swipeable, whose callbacks keep isBinShown true to what
 * is on screen. Each opening is reported to the parent, which can then close another row. Deleting
 * goes through useBusy, so the bin turns into a preloader until the promise settles.
 */
import { memo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import Animated, { FadeIn, SlideOutLeft } from 'react-native-reanimated'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import type { KnownPerson } from '@/components/people/usePeople'
import { TapGuard } from '@/components/TapGuard'
import { Text, TextSpan } from '@/components/Text'
import { alertDefault, bgDefault, FONT_MONTSERRAT, txtQuiet, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { Avatar } from '@/components/widgets/Avatar'
import { Preloader } from '@/components/widgets/Preloader'
import { timeAgo } from '@/formats/dates'
import { inOwnDirection } from '@/formats/ownDirection'
import { useTranslation } from '@/localization/translate'
import { markableText } from '@/platform/text/markableText'
import type { WrittenComment } from '@/workflows/commentOnce'

interface CommentItemProps {
  comment: WrittenComment
  author: KnownPerson
  /** Missing where the user may not remove it. */
  onDelete?: (comment: WrittenComment) => Promise<unknown>
  /** Closes the one that was open before. */
  onOpen: (row: SwipeableMethods) => void
}

/** A swipe, or a press, brings the bin to the comments that can be removed. The next one takes it away. */
export const CommentItem = memo(function CommentItem({ comment, author, onDelete, onOpen }: CommentItemProps) {
  const { t } = useTranslation()
  const row = useRef<SwipeableMethods>(null)
  const [isDeleting, run] = useBusy()
  // Counts the openings by press and serves as the key of the TapGuard, so each such opening
  // mounts a new guard over the bin. Until the first press there is none, so a row that was only
  // swiped has no guard.
  const [presses, setPresses] = useState(0)
  // Kept in a ref, since nothing is drawn from it and toggleBin must read the newest value.
  const isBinShown = useRef(false)
  /** In a browser a touch closes the row by itself, and then counts as a press, which would open it again. */
  const wasBinShown = useRef(false)
  // Runs in the capture phase, when the touch begins, so it notes the state before the row can
  // close itself.
  const noteTouch = () => {
    wasBinShown.current = isBinShown.current
    return false // what lies on the row takes the touch
  }

  // If an open row closes itself on touch, isBinShown is false by the time of the press, but
  // wasBinShown is still true, so the press closes the row and does not open it again. On a closed
  // row both are false: presses goes from 0 to 1 and the bin opens. The note is cleared after each
  // use, so it cannot mislead a press that comes without a touch.
  const toggleBin = () => {
    const isShown = isBinShown.current || wasBinShown.current
    wasBinShown.current = false
    if (isShown) return row.current?.close()
    setPresses((count) => count + 1)
    row.current?.openRight()
  }

  const content = (
    <>
      <Avatar user={author} customStyles={styles.avatar} />
      <View style={styles.words}>
        <Text variant="medium14" style={[styles.text, markableText]}>
          {author.nickname && <TextSpan style={styles.name}>{author.nickname} </TextSpan>}
          {inOwnDirection(comment.text)}
        </Text>
        <Text variant="medium12" style={styles.time}>
          {timeAgo(comment.created_at)}
        </Text>
      </View>
    </>
  )

  // Swiping needs onDelete and is off where markableText is set; a press still opens the bin
  // there. Without onDelete the row is a plain view that answers to nothing.
  return (
    <Animated.View entering={FadeIn} exiting={SlideOutLeft.duration(400)} onStartShouldSetResponderCapture={noteTouch}>
      <Swipeable
        ref={row}
        enabled={!!onDelete && !markableText}
        friction={2}
        rightThreshold={40}
        overshootRight={false}
        onSwipeableWillOpen={() => {
          // Set as soon as the row starts to open, so a press during the movement already counts
          // as one on an open row.
          isBinShown.current = true
          if (row.current) onOpen(row.current)
        }}
        onSwipeableWillClose={() => {
          isBinShown.current = false
        }}
        renderRightActions={() => (
          <View style={styles.bin}>
            <CustomPressable
              aria-label={t('Delete')}
              buttonStyle={styles.delete}
              onPress={() => run(async () => onDelete?.(comment))}
            >
              {isDeleting ? (
                <Preloader showPreloader isConfined blackAndWhitePreloader />
              ) : (
                <LineIcon name="bin" color={white} />
              )}
            </CustomPressable>
            {presses > 0 && <TapGuard key={presses} />}
          </View>
        )}
      >
        {onDelete ? (
          <CustomPressable pressedOpacity={0.7} buttonStyle={styles.row} onPress={toggleBin}>
            {content}
          </CustomPressable>
        ) : (
          <View style={styles.row}>{content}</View>
        )}
      </Swipeable>
    </Animated.View>
  )
})

/**
 * The row has a background of its own to hide the bin that lies behind it. The bin is 77 wide, so
 * the threshold of 40 is just over half of it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'flex-start',
    paddingVertical: 10,
    paddingHorizontal: 15,
    backgroundColor: bgDefault,
  },
  avatar: { marginTop: 2, marginRight: 10 },
  words: { flex: 1, gap: 3 },
  text: { lineHeight: 20 },
  name: { fontFamily: FONT_MONTSERRAT.BOLD },
  time: { color: txtQuiet },
  bin: { justifyContent: 'center' },
  delete: { width: 77, height: 40, backgroundColor: alertDefault },
})
