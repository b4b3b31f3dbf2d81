import { StackActions } from '@react-navigation/native'
import { navigationRef } from '@/bridge/navigation'
import type { AlbumCardParams } from '@/bridge/routeRecords'

/** Leads from an editor to what the card is to hold: back to it, or there in the editor's place. */
export function openCardContent(card: AlbumCardParams) {
  if (navigationRef.getRootState()?.routes.at(-2)?.name === 'AlbumContentPicker') navigationRef.goBack()
  else navigationRef.dispatch(StackActions.replace('AlbumContentPicker', { ...card, picking: false }))
}
