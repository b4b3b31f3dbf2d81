/*
 * Draws an album as a square tile from the values it is handed, keeping no state of its own, so
 * each change of its props shows at the next render. Sizes come from the shared albums layout. The
 * cover lies in the centre, while the lock and the title are placed absolutely over it.
 */
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { PrivateMark } from '@/components/icons/PrivateMark'
import { Text } from '@/components/Text'
import { white } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import type { CoverEntry } from './covers'

interface AlbumPreviewProps {
  title: string
  isPublic: boolean
  /**
   * Without it the tile has no background colour.
   */
  colorCode?: string
  /**
   * While it is missing a preloader stands in the tile.
   */
  cover?: CoverEntry
}

/** The tile that the album will have. */
export function AlbumPreview({ title, isPublic, colorCode, cover }: AlbumPreviewProps) {
  const { t } = useTranslation()
  const { ALBUM_ITEM_SIZE: side, ALBUM_COVER_SIZE: coverSide } = useAlbumsLayoutSizes()
  // An own picture fills the whole tile and is cropped to it; one of the library is shown whole in
  // a smaller square.
  return (
    <View style={[styles.tile, { width: side, height: side, backgroundColor: colorCode }]}>
      {cover ? (
        <Image
          source={getCachedUrl(cover.file_path)}
          contentFit={cover.customCover ? 'cover' : 'contain'}
          accessibilityLabel=""
          style={cover.customCover ? StyleSheet.absoluteFill : { width: coverSide, height: coverSide }}
        />
      ) : (
        <Preloader showPreloader isConfined blackAndWhitePreloader />
      )}
      {!isPublic && (
        <View style={styles.lock}>
          <PrivateMark size={25} color={white} />
        </View>
      )}
      <Text variant="semiBold14" numberOfLines={2} style={styles.title}>
        {title || t('untitled')}
      </Text>
    </View>
  )
}

/**
 * The tile clips what it holds, which rounds the corners of a picture that fills it.
 */
const styles = StyleSheet.create({
  tile: { alignSelf: 'center', alignItems: 'center', justifyContent: 'center', borderRadius: 16, overflow: 'hidden' },
  lock: { position: 'absolute', top: 10, end: 10 },
  title: { position: 'absolute', start: 10, end: 20, bottom: 12, color: white },
})
