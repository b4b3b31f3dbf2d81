export { AccountPlaceholder } from './AccountPlaceholder'
export { PlaceholderScreen } from './PlaceholderScreen'
export { WelcomePlaceholder } from './WelcomePlaceholder'
