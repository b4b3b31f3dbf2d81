/*
 * Lays out a tool: its stage on top, its controls below, then Cancel and Done. Done runs `apply`
 * and passes the result to `onDone`, while Cancel passes null. `useBusy` supplies the flag that
 * dims the controls and shows the button as loading in the meantime.
 */
import type { PropsWithChildren, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { accentDefault, HIT_SLOP, textStyles, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import type { EditorResult } from '@/platform/media/mediaEditor'

interface ToolLayoutProps extends PropsWithChildren {
  /** What the tool works on, as large as the screen allows. */
  stage: ReactNode
  /** Makes the new file. */
  apply: () => Promise<EditorResult>
  /**
   * Null means that the user gave up; an unchanged file still comes as a result, with `hasChanges`
   * false.
   */
  onDone: (result: EditorResult | null) => void
}

/** The stage above, and everything that is pressed below it, where the thumb is. */
export function ToolLayout({ stage, apply, onDone, children }: ToolLayoutProps) {
  const { t } = useTranslation()
  const { top, bottom } = useSafeAreaInsets()
  const [isWorking, run] = useBusy()

  // `onDone` is reached only if `apply` succeeds. When it fails, the pop-up appears and the tool
  // stays as it was, so the user can press Done again.
  const finish = () =>
    run(async () => {
      try {
        onDone(await apply())
      } catch {
        somethingWentWrongPopUp()
      }
    })

  // The insets keep the stage clear of the status bar and the buttons clear of the lower edge,
  // with 20 points to spare.
  return (
    <View style={[styles.tool, { paddingTop: top, paddingBottom: bottom + 20 }]}>
      <View style={styles.stage}>{stage}</View>
      <View style={[styles.controls, isWorking && styles.resting]}>{children}</View>
      <View style={styles.ends}>
        <CustomPressable
          title={t('Cancel')}
          hitSlop={HIT_SLOP.middle}
          buttonStyle={styles.cancel}
          titleStyle={styles.cancelTitle}
          onPress={() => onDone(null)}
        />
        <SolidButton
          title={t('Done')}
          width={170}
          color={accentDefault}
          colorTitle={white}
          disabled={isWorking}
          shouldRenderLoadingAnimation
          loading={isWorking}
          func={finish}
        />
      </View>
    </View>
  )
}

/**
 * `resting` also switches touches off, so nothing can be set differently while the file is being
 * made.
 */
const styles = StyleSheet.create({
  tool: { flex: 1 },
  stage: { flex: 1 },
  controls: { paddingHorizontal: 20, paddingVertical: 24, gap: 24 },
  resting: { opacity: 0.4, pointerEvents: 'none' },
  ends: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 20 },
  cancel: { paddingHorizontal: 10, paddingVertical: 16 },
  cancelTitle: { ...textStyles.semiBold16, color: white },
})
