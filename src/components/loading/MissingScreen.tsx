import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackArrowNavigationButton } from '../headers/BackArrowNavigationButton'
import { bgDefault } from '../tokens'
import { MissingPart } from './MissingPart'

/** In place of what would have filled the screen: a message, and the way back to what is open below. */
export function MissingScreen({ onBack, children = <MissingPart /> }: PropsWithChildren<{ onBack?: () => void }>) {
  const { top } = useSafeAreaInsets()
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <BackArrowNavigationButton disabled={!onBack} onPress={onBack} />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: bgDefault } })
