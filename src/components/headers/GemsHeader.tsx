import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AnalyticsButtons } from '@/analytics/names'
import { may, useCustomSelector } from '@/store'
import { Text } from '../Text'
import { BackArrowNavigationButton } from './BackArrowNavigationButton'
import { GemPill } from './GemPill'
import { headerStyles } from './Header'

interface GemsHeaderProps {
  gems: number
  headerTitle?: string
  backButton?: boolean
}

/** The bar of the screens where gems are earned and spent. Those who only look on see no gems. */
export function GemsHeader({ gems, headerTitle, backButton = false }: GemsHeaderProps) {
  const { top } = useSafeAreaInsets()
  const navigation = useNavigation()
  const mayInvite = useCustomSelector(may('create_invitee'))
  const isGroupShown = useCustomSelector((state) => !!state.groupsOfSubjectsId)

  return (
    <View style={[headerStyles.bar, { paddingTop: top }]}>
      <View style={headerStyles.content}>
        {!!headerTitle && (
          <View style={styles.title}>
            <Text role="heading" variant="bold16" numberOfLines={2} style={styles.words}>
              {headerTitle}
            </Text>
          </View>
        )}
        {backButton && <BackArrowNavigationButton onPress={navigation.goBack} styles={headerStyles.back} />}
        {mayInvite && !isGroupShown && (
          <GemPill gems={gems} button={AnalyticsButtons.StudioStore} style={styles.gems} />
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  /** At the middle of the bar, whatever stands at its ends. */
  title: { ...StyleSheet.absoluteFill, bottom: 6, alignItems: 'center', justifyContent: 'center' },
  words: { maxWidth: '50%', textAlign: 'center' },
  gems: { marginStart: 'auto' },
})
