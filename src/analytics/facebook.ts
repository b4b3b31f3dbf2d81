/*
 * Passes events to Facebook in production only, adding the API host, which an api_url among the
 * params would replace.
 */
import { facebook } from '@/platform/services/facebook'
import { settings } from '@/platform/settings'
import { apiHost } from './analytics'
import type { FacebookAnalyticsName } from './names'

interface FacebookEvent {
  eventName: (typeof FacebookAnalyticsName)[keyof typeof FacebookAnalyticsName]
  params?: Record<string, unknown>
}

export function logFacebookEvent({ eventName, params }: FacebookEvent) {
  if (settings.isProdEnv) facebook.logEvent(eventName, { api_url: apiHost, ...params })
}
