import { Component, type ErrorInfo, type PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { PandaArt } from '@/components/art/PandaArt'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { btnDefault, ELEMENTS_DIMENSIONS } from '@/components/tokens'
import { t } from '@/localization/translate'
import { appUpdates } from '@/platform/app/appUpdates'
import { crashReporter } from '@/platform/services/crashReporter'

/** A screen that fails takes the app down. It says so and offers to begin anew: nothing that was kept is lost. */
export class CrashBoundary extends Component<PropsWithChildren, { hasCrashed: boolean }> {
  state = { hasCrashed: false }

  static getDerivedStateFromError = () => ({ hasCrashed: true })

  componentDidCatch(error: Error, { componentStack }: ErrorInfo) {
    crashReporter.message(`${error.stack ?? error.message}\n${componentStack ?? ''}`, 'fatal')
  }

  render() {
    if (!this.state.hasCrashed) return this.props.children
    return (
      <View style={styles.screen}>
        <PandaArt shockPanda />
        <Text variant="semiBold18" style={styles.text}>
          {t('OopsSomethingWentWrongPleaseTryAgain')}
        </Text>
        <CustomPressable title={t('reload')} buttonStyle={styles.button} onPress={appUpdates.reload} />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 30, padding: 30 },
  button: {
    width: ELEMENTS_DIMENSIONS.buttonAndInputWidth,
    height: ELEMENTS_DIMENSIONS.buttonHeight,
    borderRadius: 30,
    backgroundColor: btnDefault,
  },
  text: { textAlign: 'center' },
})
