import { StyleSheet, View } from 'react-native'
import { useBusy } from '../useBusy'
import { useWhenever } from '../useWhenever'
import { NotLoaded } from './NotLoaded'
import { Preloader } from './Preloader'

/** In the place of a list that this device has never had: fetches it, and offers another try when it doesn't come. */
export function StillToLoad({ load }: { load: () => Promise<unknown> }) {
  const [isLoading, run] = useBusy()
  const begin = () => run(load)
  useWhenever([], () => void begin())

  return (
    <View style={styles.place}>
      {isLoading ? <Preloader showPreloader isConfined /> : <NotLoaded onReload={begin} onOnlineAgain={load} />}
    </View>
  )
}

const styles = StyleSheet.create({
  place: { flex: 1, minHeight: 260, alignItems: 'center', justifyContent: 'center', gap: 20 },
})
