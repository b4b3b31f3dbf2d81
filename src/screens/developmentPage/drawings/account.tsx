/*
 * Collects pictures and animations of the account part into one Drawings object.
 */
import { BabyBornAnimation, PetArrivedAnimation } from '@/assets/animations/newcomers'
import { SharingAnimation } from '@/assets/animations/sharing'
import { AchievementsPicture, MailboxPicture } from '@/components/art/account'
import { AppMark } from '@/components/art/Mark'
import { HappyHeart } from '@/components/icons/HappyHeart'
import type { Drawings } from './Drawings'

/**
 * The pictures are elements made once, when the module loads. An animation stays plain data beside
 * its width, 340 for SharingAnimation and 165 for the other two.
 */
export const account: Drawings = {
  pictures: {
    AppMark: <AppMark />,
    MailboxPicture: <MailboxPicture />,
    AchievementsPicture: <AchievementsPicture />,
    HappyHeart: <HappyHeart />,
  },
  animations: {
    SharingAnimation: [SharingAnimation, 340],
    BabyBornAnimation: [BabyBornAnimation, 165],
    PetArrivedAnimation: [PetArrivedAnimation, 165],
  },
}
