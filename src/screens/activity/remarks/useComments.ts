import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { AnalyticsName } from '@/analytics/names'
import { requestFailedPopUp, youAreNotAllowedToDoPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { useBusy } from '@/components/useBusy'
import { useKeptText } from '@/components/useKeptText'
import { ERROR_MESSAGE, store, WorkflowRunner } from '@/store'
import type { WrittenComment } from '@/workflows/commentOnce'
import {
  getUpdatedPosts,
  notExistingTimelinePostUpdate,
  notPublicMomentsAlbumUpdate,
  updateAlbums,
} from '@/workflows/updates'
import { commentTarget } from './commentTarget'
import { PAGE, usePages } from './usePages'

const { FORBIDDEN_RESOURCE, POST_NOT_EXIST, ALBUM_NOT_EXIST, ALBUM_IS_PRIVATE, CARD_NOT_EXIST, CONTENT_NOT_EXIST } =
  ERROR_MESSAGE

/** The comments on one post or album item, with what can be done about them. */
export function useComments(params: RootParams['CommentsScreen']) {
  const navigation = useNavigation()
  const [target] = useState(() => commentTarget(params, store.getState()))
  const [text, setText] = useKeptText(`comment ${target?.id}`)
  const [isSending, run] = useBusy()
  const pages = usePages<WrittenComment>(async (offset, limit) => {
    if (!target) return { items: [], itemCount: 0 }
    const page = target.isAlbumItem
      ? await WorkflowRunner.run(['albums', 'getAlbumComments'], { offset, limit, albumPostUid: target.id })
      : await WorkflowRunner.run(['media', 'getTimelinePostComments'], { offset, limit, postUid: target.id })
    return page && { items: page.comments, itemCount: page.itemCount }
  })

  const { items, reload } = pages

  const log = (action: 'create' | 'delete', details = {}) =>
    WorkflowRunner.run(['analytics', 'logEvent'], {
      eventName: AnalyticsName.Comment,
      params: {
        origin: target?.isAlbumItem ? 'albums_gallery' : 'timeline_gallery',
        action,
        post_id: target?.id,
        post_type: target?.type,
        media_id: target?.mediaId,
        ...details,
      },
    })

  /** The counts on the post or item come with the next sync. */
  const refreshCounts = () => (target?.isAlbumItem ? updateAlbums() : getUpdatedPosts())

  /** Says what a refusal means, and leaves what is not there any more. Gives whether the screen stays. */
  async function explain(refusal: string) {
    if (refusal === FORBIDDEN_RESOURCE) {
      youAreNotAllowedToDoPopUp()
      navigation.goBack()
    } else if (refusal === POST_NOT_EXIST) {
      await notExistingTimelinePostUpdate()
      navigation.navigate('Timeline')
    } else if (refusal === ALBUM_NOT_EXIST || refusal === ALBUM_IS_PRIVATE) {
      notPublicMomentsAlbumUpdate()
      navigation.navigate('Albums')
    } else if (refusal === CARD_NOT_EXIST || refusal === CONTENT_NOT_EXIST) {
      notPublicMomentsAlbumUpdate()
      return true
    }
    return false
  }

  /** What was typed stays until it has been said. */
  const send = () =>
    run(async () => {
      const said = text.trim()
      if (!target || !said) return
      const comment = { postId: target.id, text: said, shown: items }
      const answer = target.isAlbumItem
        ? await WorkflowRunner.run(['albums', 'createAlbumCollectionComment'], comment)
        : await WorkflowRunner.run(['media', 'createComment'], comment)
      if (!answer) return requestFailedPopUp()
      if (typeof answer === 'string') return void (await explain(answer))
      setText('')
      log('create', { message_length: said.length })
      await reload()
      await refreshCounts()
    })

  async function remove({ uid }: WrittenComment) {
    if (!target) return
    const answer = target.isAlbumItem
      ? await WorkflowRunner.run(['albums', 'removeAlbumCollectionComment'], { commentUid: uid })
      : await WorkflowRunner.run(['media', 'deleteComment'], { commentUid: uid })
    if (!answer) return requestFailedPopUp()
    if (typeof answer === 'string') {
      if (await explain(answer)) navigation.goBack()
      return
    }
    log('delete')
    await reload(Math.max(PAGE, items?.length ?? 0))
    await refreshCounts()
  }

  return { pages, text, setText, isSending, send, remove, hasTarget: !!target }
}
