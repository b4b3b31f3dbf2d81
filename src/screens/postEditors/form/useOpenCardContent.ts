import { StackActions, useNavigation } from '@react-navigation/native'
import { type AlbumCardParams, pickerOf } from '@/bridge/routeRecords'
import type { RootParams } from '@/bridge/routes'

/** Leads from an editor to what the card is to hold: back to it if it is open, else there in the editor's place. */
export function useOpenCardContent() {
  const navigation = useNavigation()

  return (card: AlbumCardParams) => {
    const open = navigation.getState()?.routes.find(({ name, params }) => {
      return name === 'AlbumContentPicker' && pickerOf(params as RootParams['AlbumContentPicker']) === pickerOf(card)
    })
    if (open) navigation.navigate('AlbumContentPicker', open.params as RootParams['AlbumContentPicker'])
    else navigation.dispatch(StackActions.replace('AlbumContentPicker', { ...card, picking: false }))
  }
}
