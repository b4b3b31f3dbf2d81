import type { PropsWithChildren, ReactNode } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackArrowNavigationButton } from '../headers/BackArrowNavigationButton'
import { bgDefault, verticalScale } from '../tokens'
import { Preloader } from '../widgets/Preloader'
import { FormScroller } from './FormScroller'

/** The room beneath the last thing of a form. */
export const formEnd = verticalScale(40)

interface FormScreenProps extends PropsWithChildren {
  /** Stays above the form, in the place of the arrow that leads back. */
  header?: ReactNode
  onBack?: () => void
  /** Invisible, but keeps its place. */
  isBackDisabled?: boolean
  closesByCross?: boolean
  backTestId?: string
  /** What the form ends with, at the lower end of the screen. */
  footer?: ReactNode
  isBusy?: boolean
}

/** A screen to fill in. The field in use stays in sight above the keyboard, and so does the button if there is room. */
export function FormScreen({
  header,
  onBack,
  isBackDisabled = false,
  closesByCross = false,
  backTestId,
  footer,
  isBusy = false,
  children,
}: FormScreenProps) {
  const { top, bottom } = useSafeAreaInsets()

  return (
    <KeyboardAvoidingView behavior="padding" style={styles.screen}>
      {header}
      <FormScroller contentStyle={[styles.content, { paddingTop: header ? 24 : top, paddingBottom: bottom + formEnd }]}>
        {!header && (
          <BackArrowNavigationButton
            onPress={onBack}
            disabled={isBackDisabled}
            renderCross={closesByCross}
            testId={backTestId}
          />
        )}
        <View role="form" style={styles.form}>
          {children}
          {footer && <View style={styles.footer}>{footer}</View>}
        </View>
      </FormScroller>
      <Preloader showPreloader={isBusy} />
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  content: { flexGrow: 1 },
  form: { flexGrow: 1, alignItems: 'center', gap: 12 },
  footer: { flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end', paddingTop: 24 },
})
