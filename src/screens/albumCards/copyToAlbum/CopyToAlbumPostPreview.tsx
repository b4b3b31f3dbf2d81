/*
 * Shows the post held in the store as a small square tile. Audio gets a caption and a drawing, a
 * journal its caption over a darkened picture or beside a drawing, and other posts just their
 * picture. The address comes from `usePostPicture`, whose second value is called when the picture
 * fails to load.
 */
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { JournalArt } from '@/components/art/posts/JournalArt'
import { SingingBird } from '@/components/art/posts/SingingBird'
import { Text } from '@/components/Text'
import { usePostPicture } from '@/components/tiles/usePostPicture'
import { audioTileBg, bgDefault, black25, journalTileBg, txtIcnDefault, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { Picture } from '@/platform/views/Picture'
import { kindOf, type TimelinePost, useCustomSelector } from '@/store'

/** The post that is being copied. */
export function CopyToAlbumPostPreview() {
  const post = useCustomSelector((state) => state.currentPost)
  // The panel keeps its height without a post, so the tabs below do not jump. The key starts the
  // picture state anew for another post.
  return <View style={styles.panel}>{post && <Preview key={post.id} post={post} />}</View>
}

function Preview({ post }: { post: TimelinePost }) {
  const { t } = useTranslation()
  const kind = kindOf(post.type)
  // The cast admits that a post may have no media, in which case `file` is undefined and the
  // lookups below have to cope.
  const [file] = post.media as (TimelinePost['media'][number] | undefined)[]
  // The uploaded file is preferred to the local one.
  const whole = getCachedUrl(file?.file_path ?? file?.local_path ?? '')
  // The square size is recognised by its file name; without one the whole file serves as the
  // thumbnail.
  const square = file?.mediaSizes.find(({ file_path }) => file_path.includes('_squared.jpg'))?.file_path
  // A journal is passed as a jpg whatever its file says, so it is handled as a picture.
  const [address, replace] = usePostPicture({
    mimetype: kind === 'journal' ? 'jpg' : file?.mimetype,
    thumbnail: square ? getCachedUrl(square) : whole,
    link: whole,
  })

  // Only after the hooks above, which have to run in the same order on each render.
  if (kind === 'audio') {
    return (
      <View style={[styles.tile, styles.audio]}>
        <Text variant="bold12" numberOfLines={2} style={styles.text}>
          {post.caption || t('audioNote')}
        </Text>
        <SingingBird width={46} height={46} />
      </View>
    )
  }
  const hasPicture = !!address
  // White on the veil that darkens the picture, the default text colour on the plain tile.
  const text = kind === 'journal' && (
    <Text variant="bold12" numberOfLines={2} style={[styles.text, { color: hasPicture ? white : txtIcnDefault }]}>
      {post.caption || t('Journal')}
    </Text>
  )
  return (
    <View style={[styles.tile, kind === 'journal' && styles.journal]}>
      {hasPicture && <Picture address={address} onError={replace} />}
      {hasPicture && kind === 'journal' && <View style={styles.veil} />}
      {text}
      {kind === 'journal' && !hasPicture && <JournalArt width={35} height={35} />}
    </View>
  )
}

/**
 * The panel adds 20 to it, so an 80 tile sits in a panel of 100 with 10 above and below.
 */
const side = 80

const styles = StyleSheet.create({
  panel: {
    height: side + 20,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: 12,
    marginHorizontal: 15,
    borderRadius: 12,
    backgroundColor: bgDefault,
  },
  tile: {
    width: side,
    height: side,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    borderRadius: 10,
    overflow: 'hidden',
  },
  audio: { backgroundColor: audioTileBg },
  journal: { backgroundColor: journalTileBg },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: black25 },
  text: { marginHorizontal: 6, textAlign: 'center' },
})
