/*
 * Logs a button tap through a workflow, without awaiting it.
 */
import type { ButtonName } from '@/analytics/names'
import { WorkflowRunner } from '@/store'

export const logTap = (button: ButtonName) => void WorkflowRunner.run(['analytics', 'logButtonTap'], { button })
