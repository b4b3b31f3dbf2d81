export { AccountPlaceholder } from './AccountPlaceholder'
export { PlaceholderScreen } from './PlaceholderScreen'
export { TimelinePlaceholder } from './TimelinePlaceholder'
