import { StateHelper, store } from '@/store'

/** Remembers whether the last load of a list has failed. Whoever has signed out meanwhile leaves no trace. */
export function noteFailure(key: 'adsProductsError' | 'recommendedAdsProductsError', hasFailed: boolean) {
  const state = store.getState()
  if (state.authorized && state[key] !== hasFailed) StateHelper.setIn([key], hasFailed)
}
