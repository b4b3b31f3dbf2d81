/*
 * Draws the bar at the bottom of the form in its two stages. While the form is filled in it holds
 * a single button; the preview adds the price above it and the way back below. The main button
 * calls the same `onSubmit` in both, so the parent has to know from its own state which step comes
 * next.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CoinIcon } from '@/components/art/CoinIcon'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { TapGuard } from '@/components/TapGuard'
import { Text } from '@/components/Text'
import { accentDefault, bgDefault } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

interface FormFooterProps {
  /** The form is being read back, before the film is paid. */
  isPreview: boolean
  /**
   * Goes to the button apart from `disabled`, which follows `isBusy` alone.
   */
  isReady: boolean
  /**
   * Disables both buttons, so that neither a second submit nor a return to the form starts
   * meanwhile.
   */
  isBusy: boolean
  price: number
  onSubmit: () => void
  /** Goes back to the form. */
  onEdit: () => void
}

/** Leads from the form to what it costs, and from there to the film. */
export function FormFooter({ isPreview, isReady, isBusy, price, onSubmit, onEdit }: FormFooterProps) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  // Appending `00` as alpha needs `bgDefault` to be a six-digit hex colour. The content behind
  // fades out until the full colour is reached at 40% of the height. The `key` of `TapGuard`
  // changes with the stage, so React mounts a fresh one at each switch.
  return (
    <LinearGradient
      colors={[`${bgDefault}00`, bgDefault]}
      locations={[0, 0.4]}
      style={[styles.footer, { paddingBottom: bottom + 10 }]}
    >
      {isPreview && (
        <View style={styles.price}>
          <Text variant="bold16">{price}</Text>
          <CoinIcon width={25} height={25} />
        </View>
      )}
      <SolidButton
        title={t(isPreview ? 'studioTemplateSubmitButtonText' : 'Next')}
        isReady={isReady}
        shouldRenderLoadingAnimation
        loading={isBusy}
        disabled={isBusy}
        func={onSubmit}
      />
      {isPreview && (
        <CustomPressable
          title={t('studioTemplateExtraButtonText')}
          disabled={isBusy}
          buttonStyle={styles.edit}
          titleStyle={styles.editTitle}
          onPress={onEdit}
        />
      )}
      <TapGuard key={`${isPreview}`} />
    </LinearGradient>
  )
}

/**
 * The footer lies over the bottom of its parent, so the content there needs its own space to
 * scroll clear of it.
 */
const styles = StyleSheet.create({
  footer: { position: 'absolute', left: 0, right: 0, bottom: 0, alignItems: 'center', paddingTop: 25 },
  price: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: 6,
    marginRight: 20,
    marginBottom: 8,
  },
  edit: { height: 44, paddingHorizontal: 30 },
  editTitle: { fontSize: 16, color: accentDefault },
})
