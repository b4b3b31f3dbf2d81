import { FadeIn, FadeOut, SlideInUp, SlideOutUp } from 'react-native-reanimated'

/** How things come and go. */
export const FadeIn300 = FadeIn.duration(300)
export const FadeOut300 = FadeOut.duration(300)
export const FadeOut150 = FadeOut.duration(150)
/** Once `FadeOut150` has cleared the place. */
export const FadeInNext = FadeIn.delay(150).duration(300)
/** Down from above the screen, and back up. */
export const SlideIn300 = SlideInUp.duration(300)
export const SlideOut300 = SlideOutUp.duration(300)
