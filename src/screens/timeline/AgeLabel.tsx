import { LinearGradient } from 'expo-linear-gradient'
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { Text } from '@/components/Text'
import { getIndexFromOffset } from '@/components/tiles/gridPattern'
import { grdOverlayTL, onPhoto } from '@/components/tokens'
import { getDateText } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'
import { isExpectedOn } from '@/workflows/posts/shownPosts'
import { isPost, type TimelineRowGroup } from './feed/rowGroups'

export interface AgeLabelHandle {
  /** Tells how far the posts are scrolled: less than 0 while something stands above them. */
  scrollTo(offset: number): void
}

interface AgeLabelProps {
  ref: Ref<AgeLabelHandle>
  groups: TimelineRowGroup[]
}

/** How old the child was where the feed stands. Only the label is drawn again while it scrolls. */
export function AgeLabel({ ref, groups }: AgeLabelProps) {
  useTranslation()
  const birthday = useCustomSelector((state) => state.birthday)
  const isExpected = useCustomSelector((state) => isExpectedOn(state.timelineId)(state))
  const [offset, setOffset] = useState(0)
  const latest = useRef<string>(undefined)
  useImperativeHandle(ref, () => ({ scrollTo: setOffset }), [])

  if (offset < 0) return null
  // A row that the list has scrolled to begins a fraction of a point further down.
  const { contentIndex, postIndex } = getIndexFromOffset(offset + 1)
  // A suggestion has no day: it stands beside the post before it, also where a jump has led to it from another year.
  const post = groups[contentIndex]?.slice(0, postIndex + 1).findLast(isPost)
  // A birth tells its day itself.
  if (post) latest.current = post.type === 'birthday' ? undefined : post.date

  return (
    <LinearGradient colors={grdOverlayTL} locations={[0, 0.25, 0.93]} style={styles.band}>
      {!!latest.current && !!birthday && (
        <Text variant="semiBold14" style={onPhoto}>
          {getDateText(latest.current, birthday, isExpected).trim()}
        </Text>
      )}
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    alignItems: 'flex-start',
    height: 200,
    padding: 10,
    pointerEvents: 'none',
  },
})
