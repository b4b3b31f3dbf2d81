import { later } from '@/components/later'

export const RecommendationModal = later(() => import('./recommendations/RecommendationModal'), 'RecommendationModal')
