import { AnalyticsName } from '@/analytics/names'
import { request } from '@/api/client'
import { isUnanswered } from '@/api/failures'
import type { LoveAnimationQueryGraphql, SendLoveGraphql } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { network } from '@/platform/device/network'
import { StateHelper, WorkflowRunner } from '@/store'

const getLoveAnimations = graphql(`
  query getLoveAnimations($query: LoveAnimationQueryGraphql!) {
    getLoveAnimations(query: $query) {
      animationUrl
      colorCode
      id
      title
      description
      name
    }
  }
`)

const sendLoveSticker = graphql(`
  mutation sendLove($inputData: SendLoveGraphql!) {
    sendLove(inputData: $inputData)
  }
`)

interface Sending extends SendLoveGraphql {
  /** These two are for the statistics only. */
  animationName: string
  ownerId: string
}

/** Moving stickers from those who follow a child or pet to its parents. */
export const sendLove = {
  async getLoveAnimations(query: LoveAnimationQueryGraphql) {
    try {
      StateHelper.setIn(['loveAnimations'], [...(await request(getLoveAnimations, { query })).getLoveAnimations])
    } catch {
      StateHelper.setIn(['loveAnimations'], [])
    }
  },

  /** Gives nothing when it may have arrived although no answer came: only the parents see what they got. */
  async sendLoveAnimation({ animationName, ownerId, ...inputData }: Sending) {
    const wasConnected = network.isConnected()
    try {
      if (!(await request(sendLoveSticker, { inputData })).sendLove) return false
      WorkflowRunner.run(['analytics', 'logEvent'], {
        eventName: AnalyticsName.SendLove,
        params: { info: animationName, other_user_id: ownerId },
      })
      return true
    } catch (error) {
      return wasConnected && isUnanswered(error) ? undefined : false
    }
  },
}
