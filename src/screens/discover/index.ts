import { later } from '@/components/loading/later'

export const RecommendationModal = later(() => import('./recommendations/RecommendationModal'), 'RecommendationModal')
