import { type AccountAlert, store, WorkflowRunner } from '@/store'

export const tipNamed = (name: string) => store.getState().accountTips?.find(({ alert }) => alert.name === name)

/** Tells that a hint was shown once more, and asks which ones are still to come. */
export async function countTip(tip?: AccountAlert) {
  if (tip) {
    const shown = { showAgainFlag: 0, shouldIncrementShownCounter: 1 }
    await WorkflowRunner.run(['tooltips', 'handleAlert'], { alertId: tip.alert.uid, ...shown })
  }
  await WorkflowRunner.run(['tooltips', 'getAlertList'])
}
