import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics'

/** A short knock that the hand feels. */
export const impact = (strength: 'medium' | 'heavy') =>
  void impactAsync(strength === 'heavy' ? ImpactFeedbackStyle.Heavy : ImpactFeedbackStyle.Medium).catch(() => {})
