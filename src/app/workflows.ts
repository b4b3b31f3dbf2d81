import { analytics } from '@/api/analytics/analytics'
import { WorkflowRunner } from '@/store'
import { account } from '@/workflows/account'
import { permissions } from '@/workflows/permissions'
import { pushes } from '@/workflows/pushes'

/** Every workflow module under the key by which it is run. */
const workflows = { account, analytics, permissions, pushes }

type Modules = typeof workflows
declare module '@/store/workflowRunner' {
  interface Workflows extends Modules {}
}

WorkflowRunner.start(workflows)
