/*
 * Gives the general placeholder screen a second name, without a wrapper of its own.
 */
import { PlaceholderScreen } from './PlaceholderScreen'

export const WelcomePlaceholder = PlaceholderScreen
