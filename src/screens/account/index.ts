import { later } from '@/components/loading/later'

/** The mailbox shows it, too. */
export const RateUsBottomSheet = later(() => import('./rateUs/RateUsBottomSheet'), 'RateUsBottomSheet')
