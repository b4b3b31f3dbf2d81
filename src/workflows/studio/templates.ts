import isEqual from 'fast-deep-equal'
import { request } from '@/api/client'
import { getCachedUrl, handleMediaCaching } from '@/api/files/mediaFiles'
import { graphql } from '@/api/graphql'
import { newestAnswer } from '@/api/newestAnswer'
import { StateHelper, type StudioTemplate, store } from '@/store'

const getStudioTemplatesV2 = graphql(`
  query getStudioTemplatesV2 {
    getStudioTemplatesV2 {
      uid
      storyboard_id
      thumbnail
      duration
      videoUrl
      priceGems
      name
      isNew
      data
    }
  }
`)

const keepNewest = newestAnswer()

export const templates = {
  /** Brings what films can be made from. False when it can't be had; then what was there stays. */
  async getStudioTemplates() {
    try {
      const ask = async () =>
        (await request(getStudioTemplatesV2)).getStudioTemplatesV2.map(
          ({ data, ...template }): StudioTemplate => ({ ...template, items: JSON.parse(data) }),
        )
      await keepNewest(ask, (found) => {
        if (!isEqual(found, store.getState().studioTemplates)) StateHelper.setIn(['studioTemplates'], found)
        fetchPreviews(found)
      })
      return true
    } catch {
      return false
    }
  },
}

/** One after another: the pictures of the list come first. */
async function fetchPreviews(found: StudioTemplate[]) {
  for (const { videoUrl } of found) if (videoUrl) await handleMediaCaching(getCachedUrl(videoUrl))
}
