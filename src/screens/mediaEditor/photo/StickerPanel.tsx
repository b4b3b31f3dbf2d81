/*
 * Lists the stickers that the settings bring along, one category at a time, and puts the pressed
 * one on the photo. The picture is opened first; then the sticker becomes the last layer of the
 * edits, in a step of its own, and is selected so that it can be moved at once. While one is being
 * opened the others are disabled. The strip of stickers has the category as its key, so another
 * category starts with a fresh strip.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { white20 } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { Strip } from '@/components/widgets/Strip'
import { useTranslation } from '@/localization/translate'
import type { EditorSettings } from '@/platform/media/mediaEditor'
import { randomId } from '@/platform/randomId'
import { Image } from '@/platform/views/Image'
import { frameOf, middleOf, type Sticker, upright } from './edits'
import { type OpenPhoto, openPicture } from './savePhoto'
import type { EditsInHand } from './useEdits'

interface StickerPanelProps {
  photo: OpenPhoto
  hand: EditsInHand
  settings: EditorSettings
  /**
   * Gets the id of the new layer, which is how the editor knows what is in hand.
   */
  select: (id: string) => void
}

/** The stickers of the service, by category. */
export function StickerPanel({ photo, hand, settings, select }: StickerPanelProps) {
  const { t } = useTranslation()
  const categories = settings.sticker?.categories ?? []
  // The first category is open at the start. Without categories this is undefined, and both strips
  // stay empty.
  const [chosen, setChosen] = useState(categories[0]?.identifier)
  const [isBusy, run] = useBusy()
  // Looked up at every render, so the stickers shown come from the current settings.
  const category = categories.find(({ identifier }) => identifier === chosen)

  const add = (address: string) =>
    run(async () => {
      try {
        // Opening may fail or take a while. Nothing has been changed until it is done, so a
        // failure leaves neither a layer nor an empty step, just the pop-up.
        const picture = await openPicture(getCachedUrl(address))
        const { width, height } = frameOf(hand.edits, photo.size)
        // On a frame of 1000 by 800 pixels the sticker is 0.35 * 800 = 280 wide. It has the middle
        // and the angle of what is visible, so it appears upright even on a turned photo.
        const sticker: Sticker = {
          kind: 'sticker',
          id: randomId(),
          picture,
          width: 0.35 * Math.min(width, height),
          angle: upright(hand.edits),
          ...middleOf(hand.edits, photo.size),
        }
        // Has to come before the change, or the sticker would belong to the step before and be
        // undone with it.
        hand.begin()
        // Adds to the edits that `change` passes in, not to those from the render in which the
        // sticker was pressed.
        hand.change((edits) => ({ ...edits, layers: [...edits.layers, sticker] }))
        select(sticker.id)
      } catch {
        somethingWentWrongPopUp()
      }
    })

  return (
    <>
      <Strip
        role="radiogroup"
        aria-label={t('photoEditor.sticker')}
        style={styles.categories}
        contentContainerStyle={styles.row}
      >
        {categories.map(({ identifier, name, thumbnailURI }) => (
          <CustomPressable
            key={identifier}
            role="radio"
            aria-label={name}
            aria-checked={identifier === chosen}
            buttonStyle={[styles.category, identifier === chosen && styles.chosen]}
            onPress={() => setChosen(identifier)}
          >
            <Image source={getCachedUrl(thumbnailURI)} accessibilityLabel="" style={styles.icon} />
          </CustomPressable>
        ))}
      </Strip>
      <Strip key={chosen} contentContainerStyle={styles.row}>
        {category?.items.map(({ identifier, stickerURI }, i) => (
          <CustomPressable
            key={identifier}
            aria-label={`${category.name} ${i + 1}`}
            disabled={isBusy}
            onPress={() => add(stickerURI)}
          >
            <Image
              source={getCachedUrl(stickerURI)}
              accessibilityLabel=""
              contentFit="contain"
              style={styles.sticker}
            />
          </CustomPressable>
        ))}
      </Strip>
    </>
  )
}

const styles = StyleSheet.create({
  categories: { flexGrow: 0, flexShrink: 0 },
  row: { gap: 10 },
  category: { width: 48, height: 36, borderRadius: 18 },
  chosen: { backgroundColor: white20 },
  icon: { width: 26, height: 26 },
  sticker: { width: 60, height: 60 },
})
