/*
 * Draws the like and comment marks over the lower end corner of a tile, in a row of their own.
 */
import { StyleSheet, View } from 'react-native'
import { PostMark } from '../icons/marks/PostMark'

export interface PostMarksProps {
  /** Somebody likes the post. */
  likesSumm: boolean
  /** Somebody has written about it. */
  commentsSum: boolean
}

export function PostMarks({ likesSumm, commentsSum }: PostMarksProps) {
  // With neither flag set, not even an empty row is laid over the tile.
  if (!likesSumm && !commentsSum) return null
  return (
    <View style={styles.marks}>
      {likesSumm && <PostMark name="like" />}
      {commentsSum && <PostMark name="comment" />}
    </View>
  )
}

const styles = StyleSheet.create({
  marks: { position: 'absolute', bottom: 10, end: 10, flexDirection: 'row', gap: 4 },
})
