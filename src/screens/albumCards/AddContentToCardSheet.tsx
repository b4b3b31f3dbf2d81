/*
 * Offers media, audio and a journal as ways to fill a card. The audio and journal rows go straight
 * to their callbacks, while the media row runs addMedia, which settles photo access first. From
 * there onAddMedia is reached on two paths: directly, or when the sheet about limited access is
 * dismissed. If access is refused, neither happens.
 */
import { type ReactNode, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { AlbumCardTile } from '@/components/art/albums/AlbumCardTile'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon, type LineIconName } from '@/components/icons/LineIcon'
import { BottomSheetPermissionsImagesLimited } from '@/components/popUps/BottomSheetPermissionsImagesLimited'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { btnDisabled, foldersDefault, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import {
  checkIsMediaPermissionLimited,
  getMediaPermissionStatus,
  requestMediaLibrary,
} from '@/deviceAccess/photosCameraMicrophone'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'

interface AddContentToCardSheetProps {
  /**
   * Called only after media access was found or granted, so the caller gets no signal when it is
   * refused.
   */
  onAddMedia: () => void
  onAddAudio: () => void
  onAddJournal: () => void
  /** The card is drawn where its colour and cover are known. */
  cardName?: string
  coverUrl?: string | null
  /**
   * Null, undefined or empty, for this or for the cover, leaves the folder out and the sheet
   * starts with its title.
   */
  color?: string | null
}

/** Asks what to put into a card. */
export function AddContentToCardSheet(props: AddContentToCardSheetProps) {
  const { onAddMedia, onAddAudio, onAddJournal, cardName, coverUrl, color } = props
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const limitedSheet = useRef<BottomSheetRef>(null)
  // Only the runner is taken from the hook: the rows have no busy look of their own.
  const [, run] = useBusy()

  /** Whoever allows only some photos is asked whether these are enough, but not right after allowing them. */
  const addMedia = async () => {
    // Read before anything is requested, because afterwards a fresh grant would look like an old
    // one. On a first grant this stays falsy, so the limited sheet is passed over and onAddMedia
    // follows at once.
    const wasAllowed = await getMediaPermissionStatus()
    // The system is asked only when access was missing. A refusal ends the whole step here.
    if (!wasAllowed && !(await requestMediaLibrary())) return
    // onAddMedia is not called on this branch, as the sheet below has it as its onDismiss. Calling
    // it here too would start the adding twice.
    if (wasAllowed && (await checkIsMediaPermissionLimited())) limitedSheet.current?.present()
    else onAddMedia()
  }

  // The inset of the device comes on top of a fixed 20: with an inset of 34 the padding is 54,
  // without one it is 20.
  return (
    <View style={{ paddingBottom: bottom + 20 }}>
      {!!color && !!coverUrl && <Card name={cardName} color={color} coverUrl={coverUrl} />}
      <Text role="heading" variant="bold16" style={styles.title}>
        {t('addContentToBrisvaleTitle')}
      </Text>
      <Row icon="edit-media" onPress={() => run(addMedia)}>
        {t('addContentToCardLabelLabelMedia')}
      </Row>
      <Row icon="microphone" onPress={onAddAudio}>
        {t('Audio')}
      </Row>
      <Row icon="journal" onPress={onAddJournal}>
        {t('Journal')}
      </Row>
      <BottomSheetPermissionsImagesLimited bottomSheetRef={limitedSheet} onDismiss={onAddMedia} />
    </View>
  )
}

const Row = ({ icon, onPress, children }: { icon: LineIconName; onPress: () => void; children: ReactNode }) => (
  <CustomPressable pressedOpacity={0.5} buttonStyle={styles.row} onPress={onPress}>
    <Text variant="semiBold16">{children}</Text>
    <View style={styles.icon}>
      <LineIcon name={icon} size={26} />
    </View>
  </CustomPressable>
)

/** The empty folder that is about to be filled. */
function Card({ name, color, coverUrl }: { name?: string; color: string; coverUrl: string }) {
  const { CARD_WIDTH, CARD_HEIGHT, COVER_WIDTH, COVER_HEIGHT } = useAlbumsLayoutSizes()
  // The box has the size of the tile, so the cover and the name, both placed absolutely, are
  // measured from the folder's edges. They come after the tile because later siblings are drawn on
  // top.
  return (
    <View style={[styles.card, { width: CARD_WIDTH, height: CARD_HEIGHT }]}>
      <AlbumCardTile
        cardWidth={CARD_WIDTH}
        cardHeight={CARD_HEIGHT}
        cardColor={color}
        albumCardLength={0}
        backgroundColor={white}
      />
      <Image
        source={coverUrl}
        accessibilityLabel=""
        contentFit="contain"
        style={[styles.cover, { width: COVER_WIDTH - 40, height: COVER_HEIGHT - 40 }]}
      />
      <Text variant="bold14" numberOfLines={2} style={styles.name}>
        {name}
      </Text>
    </View>
  )
}

/**
 * The radius of 25 is half of the icon's 50, which makes its background a circle. Change them
 * together.
 */
const styles = StyleSheet.create({
  card: { alignSelf: 'center', marginBottom: 40 },
  cover: { position: 'absolute', top: 30, alignSelf: 'center' },
  name: { position: 'absolute', bottom: 10, start: 13, end: 20, lineHeight: 17 },
  title: { marginBottom: 30, textAlign: 'center' },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginHorizontal: 20,
    paddingVertical: 8,
    borderTopWidth: 0.75,
    borderColor: btnDisabled,
  },
  icon: {
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 25,
    backgroundColor: foldersDefault,
  },
})
