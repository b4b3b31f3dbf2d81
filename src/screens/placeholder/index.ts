export { AccountPlaceholder } from './AccountPlaceholder'
export { PlaceholderScreen } from './PlaceholderScreen'
