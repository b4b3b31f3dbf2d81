import { later } from '@/components/later'

/** The mailbox shows it, too. */
export const RateUsBottomSheet = later(() => import('./rateUs/RateUsBottomSheet'), 'RateUsBottomSheet')
