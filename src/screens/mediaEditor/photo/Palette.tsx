/*
 * Offers a fixed row of colours as a radio group and reports the one pressed. It keeps no choice
 * itself: whoever shows it passes `chosen` and has to pass the new colour back for the ring to
 * move. The brush and the text panel both use it, each with a colour of its own.
 */
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import {
  accentDefault,
  albm2,
  albm6,
  alertDefault,
  selectorDefault,
  txtIcnDefault,
  white,
  white35,
} from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/**
 * The strings serve as React keys, so none may occur twice. Screen readers hear a colour by its
 * place, the first as 1, so another order changes what they say.
 */
export const colours = [white, txtIcnDefault, accentDefault, selectorDefault, albm6, albm2, alertDefault]

interface PaletteProps {
  /**
   * Compared as a string: a colour written in another way than in the list marks no ring.
   */
  chosen: string
  onChoose: (colour: string) => void
}

/** The colours to draw and write with. */
export function Palette({ chosen, onChoose }: PaletteProps) {
  const { t } = useTranslation()
  const label = t('studioCustomizeChooseColor')
  return (
    <View role="radiogroup" aria-label={label} style={styles.row}>
      {colours.map((colour, i) => (
        <CustomPressable
          key={colour}
          role="radio"
          aria-label={`${label} ${i + 1}`}
          aria-checked={colour === chosen}
          buttonStyle={[styles.ring, colour === chosen && styles.chosen]}
          onPress={() => onChoose(colour)}
        >
          <View style={[styles.colour, { backgroundColor: colour }]} />
        </CustomPressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  ring: { width: 42, height: 42, borderRadius: 21, borderWidth: 2, borderColor: 'transparent' },
  chosen: { borderColor: white },
  colour: { width: 30, height: 30, borderRadius: 15, borderWidth: 1, borderColor: white35 },
})
