/*
 * Fetches the sticker catalogue and stores it under imglyStickersData as a list of categories for
 * the editor.
 */
import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { StateHelper } from '@/store'

const getStickersV2 = graphql(`
  query getStickersV2 {
    getStickersV2
  }
`)

type StickerAnswer = Record<string, { iconUrl: string; stickers?: { id: number; url: string }[] }>

export const stickers = {
  /** Keeps the stickers of the photo and video editor in the form in which it takes them. */
  async getStickers() {
    try {
      const catalogue: StickerAnswer = (await request(getStickersV2)).getStickersV2
      // The key of each category becomes both name and identifier. A sticker with id 7 gets
      // identifier '7' and name 'Asset7'; a category without stickers gets an empty list.
      const imglyStickers = Object.entries(catalogue).map(([name, { iconUrl, stickers = [] }]) => ({
        name,
        identifier: name,
        thumbnailURI: iconUrl,
        items: stickers.map(({ id, url }) => ({ identifier: String(id), name: `Asset${id}`, stickerURI: url })),
      }))
      StateHelper.setIn(['imglyStickersData'], { imglyStickers })
      return true
    } catch {
      // After a failure the store keeps what it had.
      return undefined
    }
  },
}
