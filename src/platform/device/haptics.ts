import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics'

/** A short knock that the hand feels. */
export const impact = (strength: keyof typeof styles) => void impactAsync(styles[strength]).catch(() => {})

const styles = {
  light: ImpactFeedbackStyle.Light,
  medium: ImpactFeedbackStyle.Medium,
  heavy: ImpactFeedbackStyle.Heavy,
}
