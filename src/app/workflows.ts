import { analytics } from '@/api/analytics/analytics'
import { aws } from '@/api/files/aws'
import { popUpQueue } from '@/bridge/popUpQueue'
import { signUp } from '@/screens/onboarding/session/signUp'
import { WorkflowRunner } from '@/store'
import { account } from '@/workflows/account'
import { albums } from '@/workflows/albums'
import { effects } from '@/workflows/effects'
import { iap } from '@/workflows/iap'
import { media } from '@/workflows/media'
import { permissions } from '@/workflows/permissions'
import { pushes } from '@/workflows/pushes'
import { subjects } from '@/workflows/subjects'
import { timeline } from '@/workflows/timeline'
import { tooltips } from '@/workflows/tooltips'

/** Every workflow module under the key by which it is run. */
const workflows = {
  account,
  albums,
  analytics,
  aws,
  effects,
  iap,
  media,
  permissions,
  popUpQueue,
  pushes,
  signUp,
  subjects,
  timeline,
  tooltips,
}

type Modules = typeof workflows
declare module '@/store/workflowRunner' {
  interface Workflows extends Modules {}
}

WorkflowRunner.start(workflows)
