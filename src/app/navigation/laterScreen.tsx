import { useNavigation } from '@react-navigation/native'
import { ahead, later } from '@/components/loading/later'
import { MissingScreen } from '@/components/loading/MissingScreen'
import { ScreenToCome } from './ScreenToCome'

/** A screen whose script comes on its own, soon after what is needed at the start. */
export const laterScreen: typeof later = (load, name) => later(ahead(load), name, <ScreenToCome />, Missing)

function Missing() {
  const { canGoBack, goBack } = useNavigation()
  return <MissingScreen onBack={canGoBack() ? goBack : undefined} />
}
