/*
 * Fills the editor's place with a preloader and a cancel button. The press reads the store at that
 * very moment instead of subscribing to it, so no props are needed; if no editor is open by then,
 * nothing happens.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { textStyles, white } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { openEditor } from '@/platform/media/mediaEditor'

/** Until the editor and its photo are there, which takes a while on a slow connection. Nobody has to wait for it. */
export function Opening() {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  return (
    <View style={[styles.screen, { paddingBottom: bottom + 20 }]}>
      <Preloader showPreloader isConfined whitePreloader />
      <CustomPressable
        title={t('Cancel')}
        buttonStyle={styles.cancel}
        titleStyle={styles.title}
        onPress={() => openEditor.getState().editor?.close(null)}
      />
    </View>
  )
}

/**
 * The `zIndex` lifts the button over siblings that have a lower one, since the preloader shares
 * this screen with it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end', alignItems: 'flex-start', paddingHorizontal: 20 },
  cancel: { zIndex: 11, paddingHorizontal: 10, paddingVertical: 16 },
  title: { ...textStyles.semiBold16, color: white },
})
