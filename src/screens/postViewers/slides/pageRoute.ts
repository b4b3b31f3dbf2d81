/*
 * The shape in which a slide receives its page's parameters.
 */
import type { PageParams } from '@/bridge/routeRecords'

export interface PageRoute {
  params: PageParams
}
