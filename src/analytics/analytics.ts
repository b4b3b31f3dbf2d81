/*
 * Sends the app's reports to the analytics service and tells the server about the session. Button
 * taps and screen views are both narrowed to logEvent, which adds user, session and host from the
 * store and the settings. The session id has to be in the store before, by startNewSession, for
 * reports to carry the new one.
 */
import dayjs from 'dayjs'
import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { randomId } from '@/platform/randomId'
import { analyticsService } from '@/platform/services/analytics'
import { settings } from '@/platform/settings'
import { StateHelper, store } from '@/store'
import { AnalyticsName, type ButtonName, type EventName, type ScreenName } from './names'

export const apiHost = new URL(settings.apiUrl).host

const saveAnalyticsData = graphql(`
  mutation saveAnalyticsData($inputData: SaveAnalyticsDataGraphql!) {
    saveAnalyticsData(inputData: $inputData)
  }
`)

/** Reports never hold anything up and never fail. No token, password or other secret may be among them. */
export const analytics = {
  async logEvent({ eventName, params }: { eventName: EventName; params?: Record<string, unknown> }) {
    const { userId, sessionId } = store.getState()
    // The params come last in the object, so one named like a common field, such as platform,
    // replaces it.
    analyticsService.logEvent(eventName, {
      user_id: userId,
      session_id: sessionId,
      platform: 'android',
      timestamp: dayjs().format('YYYY-MM-DDTHH:mm:ssZ'),
      api_url: apiHost,
      ...params,
    })
  },

  logButtonTap: ({ button }: { button: ButtonName }) =>
    analytics.logEvent({ eventName: AnalyticsName.ButtonTap, params: { button } }),

  logScreenView: ({ screen }: { screen: ScreenName }) =>
    analytics.logEvent({ eventName: AnalyticsName.ScreenViewed, params: { screen } }),

  /** Tells the server which session the next change of content belongs to. */
  async sendSessionId() {
    const { sessionId, sessionCount } = store.getState()
    // Not awaited, and a failure is swallowed: callers go on at once and never learn of it.
    request(saveAnalyticsData, { inputData: { platform: 'android', sessionId, sessionCount } }).catch(() => {})
  },

  async startNewSession() {
    StateHelper.setAll({ sessionId: randomId(), sessionCount: store.getState().sessionCount + 1 })
  },
}
