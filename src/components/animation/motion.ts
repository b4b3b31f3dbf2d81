import { FadeIn, FadeInUp, FadeOut, FadeOutUp } from 'react-native-reanimated'

/** How things come and go. */
export const FadeIn300 = FadeIn.duration(300)
export const FadeOut300 = FadeOut.duration(300)
export const FadeOut150 = FadeOut.duration(150)
/** Once `FadeOut150` has cleared the place. */
export const FadeInNext = FadeIn.delay(150).duration(300)
/** Down into their place, and back up. It is a short way, so that the eye can follow. */
export const SlideIn300 = FadeInUp.duration(300)
export const SlideOut300 = FadeOutUp.duration(300)
