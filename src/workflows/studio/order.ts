import { request } from '@/api/client'
import { createOnce } from '@/api/createOnce'
import { messageOf } from '@/api/failures'
import type { RequestVideoGeneratingGraphqlV2 } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { claimCreated } from '@/api/unansweredDrafts'
import {
  ERROR_MESSAGE,
  GenerateVideoErrors,
  type StudioTemplate,
  store,
  type UnsavedEntries,
  WorkflowRunner,
} from '@/store'
import { videos } from './videos'

const requestVideoForAccountV2 = graphql(`
  mutation requestVideoForAccountV2($inputData: RequestVideoGeneratingGraphqlV2!) {
    requestVideoForAccountV2(inputData: $inputData) {
      message
      processToken
      status
    }
  }
`)

/** Fields of a template that are more than that. */
export const UNIQUE_FORM_FIELDS = { VIDEO_NAME: 'video_title' } as const

/** An earlier order of this form, which nobody had answered, is being made as it was. */
export const ORDERED_BEFORE = 'Ordered before'

interface Order {
  template: Pick<StudioTemplate, 'uid' | 'storyboard_id'>
  /** By the key of each field, what was entered or chosen there. */
  formData: Record<string, string | null>
  /** Names the form, which can be corrected and sent again after an answer got lost. */
  draft: string
}

export const order = {
  /**
   * Has a film made and pays for it, once, also when the answer gets lost. True when it is being made, else what was
   * wrong; with too few gems the balance is up to date by then.
   */
  async generateVideo({ template, formData, draft }: Order): Promise<true | string> {
    const { [UNIQUE_FORM_FIELDS.VIDEO_NAME]: videoTitle, ...fields } = formData
    const inputData = {
      videoTitle,
      data: Object.entries(fields).map(([key, val]) => ({ key, val })),
      storyboardId: template.storyboard_id,
      templateUid: template.uid,
    }
    try {
      // Films that this device has not heard of yet are not to be taken for the new one.
      if (!(await videos.getStudioVideos())) throw new Error(ERROR_MESSAGE.NETWORK_FAILED)
      const before = filmsCalled(videoTitle).map(({ id }) => id)
      let isSent = false
      let isAnother = false
      await createOnce({
        items: [inputData],
        drafts: [draft],
        alike: (order) => filmsCalled(order.videoTitle),
        refresh: videos.getStudioVideos,
        async send() {
          isSent = true
          return [await request(requestVideoForAccountV2, { inputData })]
        },
        async adopt({ id }, _, corrected) {
          isAnother = !!corrected && !isSent
          claimCreated([id])
          return undefined
        },
      })
      if (isAnother) return ORDERED_BEFORE
      await videos.getStudioVideos()
      const made = filmsCalled(videoTitle).map(({ id }) => id)
      claimCreated(made.filter((id) => !before.includes(id)))
      return true
    } catch (error) {
      const message = messageOf(error)
      if (!message.includes(GenerateVideoErrors.NOT_ENOUGH_GEMS)) return message
      await WorkflowRunner.run(['iap', 'updateMe'])
      return GenerateVideoErrors.NOT_ENOUGH_GEMS
    }
  },
}

/** Whether a film is being made as this form has it, although no answer came when it was ordered. */
export function hasArrived({ draft, entered }: UnsavedEntries['film']) {
  const { sent = [], before = [] } = store.getState().unansweredDrafts[draft] ?? {}
  const [order, ...corrections] = sent.map((text) => JSON.parse(text) as RequestVideoGeneratingGraphqlV2)
  if (!order || corrections.length) return false
  const values = new Map(order.data.map(({ key, val }) => [key, val as string | null | undefined])).set(
    UNIQUE_FORM_FIELDS.VIDEO_NAME,
    order.videoTitle,
  )
  const isAsSent = Object.entries(entered).every(([key, value]) => values.get(key) === value)
  return isAsSent && filmsCalled(order.videoTitle).some(({ id }) => !before.includes(id))
}

const filmsCalled = (title: string | null = null) =>
  (store.getState().studioVideos ?? [])
    .filter((video) => !video.isSurpriseVideo && (video.title ?? '') === (title ?? ''))
    .map((video) => ({ ...video, id: video.uid }))
