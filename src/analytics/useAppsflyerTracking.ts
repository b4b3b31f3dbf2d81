import { logAppsflyerEvent } from './attribution'

const tracking = { logAppsflyerEvent }

/** What screens report to the attribution service. */
export const useAppsflyerTracking = () => tracking
