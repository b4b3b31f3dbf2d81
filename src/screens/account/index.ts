import { later } from '@/components/loading/later'
import { missingSheet } from '@/components/loading/missingSheet'

/** The mailbox shows it, too. */
export const RateUsBottomSheet = later(
  () => import('./rateUs/RateUsBottomSheet'),
  'RateUsBottomSheet',
  null,
  missingSheet(({ refBottomSheet }) => ({ ref: refBottomSheet })),
)
