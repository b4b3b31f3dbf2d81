/*
 * Collects the gem and star drawings of the achievements into one Drawings object, with pictures
 * as finished elements and animations as data with a width.
 */
import { GemsBurstAnimation } from '@/assets/animations/celebration/gemsBurst'
import { RaySpinAnimation } from '@/assets/animations/celebration/raySpin'
import { StarsAnimation } from '@/assets/animations/celebration/stars'
import { TwinkleStarAnimation } from '@/assets/animations/celebration/twinkleStar'
import { WhiteStarsAnimation } from '@/assets/animations/celebration/whiteStars'
import { GemIcon } from '@/components/art/achievements/GemIcon'
import { ShinePandaWithGems } from '@/components/art/achievements/ShinePandaWithGems'
import type { Drawings } from './Drawings'

/**
 * ShinePandaWithGems is given both its sides here, while an animation entry gives a width alone.
 * TwinkleStarAnimation is shown at 90, the others at 165.
 */
export const achievements: Drawings = {
  pictures: {
    GemIcon: <GemIcon />,
    ShinePandaWithGems: <ShinePandaWithGems width={165} height={157} />,
  },
  animations: {
    GemsBurstAnimation: [GemsBurstAnimation, 165],
    RaySpinAnimation: [RaySpinAnimation, 165],
    StarsAnimation: [StarsAnimation, 165],
    TwinkleStarAnimation: [TwinkleStarAnimation, 90],
    WhiteStarsAnimation: [WhiteStarsAnimation, 165],
  },
}
