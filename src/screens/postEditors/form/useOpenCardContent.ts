import { StackActions, useNavigation, useRoute } from '@react-navigation/native'
import type { AlbumCardParams } from '@/bridge/routeRecords'

/** Leads from an editor to what the card is to hold: back to it, or there in the editor's place. */
export function useOpenCardContent() {
  const navigation = useNavigation()
  const { key } = useRoute()

  return (card: AlbumCardParams) => {
    const routes = navigation.getState()?.routes ?? []
    const below = routes[routes.findIndex((route) => route.key === key) - 1]
    if (below?.name === 'AlbumContentPicker') navigation.goBack()
    else navigation.dispatch(StackActions.replace('AlbumContentPicker', { ...card, picking: false }))
  }
}
