/*
 * Draws the post of a birth: a gradient, an animation over it, and the title with the date on top.
 * The title and the animation are picked in birthdayPost from the kind of subject and the two
 * dates, and this component only decides where they lie. Small tiles, told by `hiddenElement`,
 * have their own proportions.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { birthDate } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import type { SubjectType } from '@/store'
import { Text } from '../Text'
import { FONT_MONTSERRAT, grdFog } from '../tokens'
import { birthdayAnimation, birthdayTitle } from './birthdayPost'
import type { GridItemStyle } from './gridPattern'
import { TileFrame } from './TileFrame'

interface TimeLineBirthdayItemProps {
  id: string
  babyName: string
  typeOfSubject?: SubjectType | '' | null
  date: string
  createdAt: string
  gridItemStyle: GridItemStyle
  isDeleteMode?: boolean
  onLongPress?: () => void
}

/** The birth in the grid, or the day on which it is expected. */
export const TimeLineBirthdayItem = memo(function TimeLineBirthdayItem(props: TimeLineBirthdayItemProps) {
  const { id, babyName, typeOfSubject, date, createdAt, gridItemStyle, isDeleteMode, onLongPress } = props
  // The result goes unused, since birthdayTitle takes its words from the plain `t`. That is no
  // hook and can't redraw this tile, which memo holds back while its props stay the same.
  useTranslation()
  const { container, text, hiddenElement } = gridItemStyle
  const { width, height } = container
  const title = birthdayTitle({ babyName, typeOfSubject, date, createdAt })
  // An empty or absent type counts as no child, just as in birthdayAnimation.
  const isChild = typeOfSubject === 'child'
  const isSmall = !!hiddenElement
  // On a large tile of 200 by 200 a child's scene is 230 wide, starts at -20 and so reaches 10
  // past the far edge, with its top at 44. Any other scene is 220 wide and ends flush with that
  // edge.
  const scene = isSmall
    ? { width, height: (isChild ? 0.6 : 1) * height, start: 0, top: (isChild ? 0.42 : 0.22) * height }
    : { width: (isChild ? 1.15 : 1.1) * width, height, start: -0.1 * width, top: (isChild ? 0.22 : 0.18) * height }

  // Without `isSelectable` the tile is dimmed in delete mode and a press does nothing. No likes or
  // comments are passed, so no marks appear.
  return (
    <TileFrame
      id={id}
      gridItemStyle={gridItemStyle}
      label={title}
      isDeleteMode={isDeleteMode}
      onLongPress={onLongPress}
    >
      <LinearGradient colors={grdFog} style={StyleSheet.absoluteFill} />
      <View style={[styles.scene, scene]}>
        <AnimationView source={birthdayAnimation({ typeOfSubject, date, createdAt })} style={styles.animation} />
      </View>
      <View style={[styles.texts, { top: 0.1 * width }]}>
        <Text numberOfLines={2} style={[styles.title, text]}>
          {title}
        </Text>
        <Text numberOfLines={1} style={[text, hiddenElement && styles.smallDate]}>
          {birthDate(date)}
        </Text>
      </View>
    </TileFrame>
  )
})

const styles = StyleSheet.create({
  scene: { position: 'absolute' },
  animation: { width: '100%', height: '100%' },
  texts: { position: 'absolute', start: 10, end: 10 },
  title: { fontFamily: FONT_MONTSERRAT.BOLD },
  smallDate: { fontSize: 10 },
})
