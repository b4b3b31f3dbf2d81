/*
 * Gathers the workflow modules in one object and hands it to the runner as soon as this module is
 * loaded. The same object supplies the types, so a module added to it becomes known to the runner
 * and to the compiler together.
 */
import { analytics } from '@/analytics/analytics'
import { aws } from '@/api/files/aws'
import { popUpQueue } from '@/bridge/popUpQueue'
import { activity } from '@/screens/activity/activityWorkflows'
import { sendLove } from '@/screens/activity/love/sendLove'
import { signUp } from '@/screens/onboarding/session/signUp'
import { WorkflowRunner } from '@/store'
import { account } from '@/workflows/account/account'
import { achievements } from '@/workflows/account/achievements'
import { iap } from '@/workflows/account/iap'
import { pushes } from '@/workflows/account/pushes'
import { tooltips } from '@/workflows/account/tooltips'
import { albums } from '@/workflows/albums'
import { discover } from '@/workflows/discover/discover'
import { productRecommendations } from '@/workflows/discover/productRecommendations'
import { effects } from '@/workflows/effects'
import { media } from '@/workflows/media'
import { invites } from '@/workflows/people/invites'
import { timeline } from '@/workflows/posts/timeline'
import { permissions } from '@/workflows/rights'
import { studio } from '@/workflows/studio'
import { photobook } from '@/workflows/studio/photobook'
import { subjects } from '@/workflows/subjects/subjects'

/** Every workflow module under the key by which it is run. */
const workflows = {
  account,
  achievements,
  activity,
  albums,
  analytics,
  aws,
  discover,
  effects,
  iap,
  invites,
  media,
  permissions,
  photobook,
  popUpQueue,
  productRecommendations,
  pushes,
  sendLove,
  signUp,
  studio,
  subjects,
  timeline,
  tooltips,
}

/**
 * An interface can extend a named type, but not a `typeof` written in its place, so this alias is
 * needed.
 */
type Modules = typeof workflows
/**
 * Merges the keys into the runner's own interface, which spares the store an import of every
 * workflow.
 */
declare module '@/store/workflowRunner' {
  interface Workflows extends Modules {}
}

// Importing this module is enough to start the runner; nothing is exported.
WorkflowRunner.start(workflows)
