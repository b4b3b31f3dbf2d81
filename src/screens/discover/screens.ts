export { ProductRecommendationsScreen } from './recommendations/ProductRecommendationsScreen'
export { TipScreen } from './tips/TipScreen'
