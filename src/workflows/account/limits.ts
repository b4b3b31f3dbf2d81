import { store, WorkflowRunner } from '@/store'

/**
 * Asks how long films and recordings may be, unless that is known. A single lost answer at the sign-in would have them cut
 * to a few seconds.
 */
export async function learnLimits() {
  if (!store.getState().userLimitations) await WorkflowRunner.run(['iap', 'updateMe'])
}
