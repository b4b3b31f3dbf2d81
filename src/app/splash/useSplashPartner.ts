import { identifyPartner, type Partner, referralCode } from '@/components/partners/codes'
import { isInIsrael, useLocalCountryCode } from '@/platform/device/region'
import { useCustomSelector } from '@/store'

/** Whose logo stands on the splash: the country's partner, else the one who brought the user here. */
export function useSplashPartner(): Partner | 'Drennix' | '' {
  const referredBy = useCustomSelector((state) => state.referredBy)
  const refInvite = useCustomSelector((state) => state.deepLinksQueue?.refInvite)
  const isDrennixThere = isInIsrael(useLocalCountryCode())
  if (isDrennixThere) return 'Drennix'
  return identifyPartner(referralCode(referredBy) || refInvite)
}
