export { AcceptInviteBottomSheet } from './accepting/AcceptInviteBottomSheet'
export { AppsFlyerInitObserver } from './links/AppsFlyerInitObserver'
export { receiveDeepLink } from './links/deepLinks'
