/*
 * Loads the modal on demand; dismissing the sheet that stands in for it calls closeModal(false).
 */
import { later } from '@/components/loading/later'
import { missingSheet } from '@/components/loading/missingSheet'

export const RecommendationModal = later(
  () => import('./recommendations/RecommendationModal'),
  'RecommendationModal',
  null,
  missingSheet(({ visible, closeModal }) => ({ isShown: visible, onDismiss: () => closeModal(false) })),
)
