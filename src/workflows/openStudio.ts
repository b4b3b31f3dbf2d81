import { rootNavigate, screenIsThere } from '@/bridge/navigation'
import type { RouteParams } from '@/bridge/routes'
import { showOwnSubject } from './subjects/currentSubject'

/** Opens the Studio. It is there for own children and pets only: one of them comes on screen first. */
export async function openStudio(params?: RouteParams<'Studio'>) {
  if (!showOwnSubject()) return
  await screenIsThere('StudioTab')
  rootNavigate('Studio', params)
}
