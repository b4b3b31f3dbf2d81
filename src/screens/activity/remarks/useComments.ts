/*
 * Joins the pages, the kept draft and the requests of a comments screen into one hook. The target
 * is settled once and picks one of two sets of requests, for an album item or for a post. Reading,
 * sending and removing may each come back with nothing, with a refusal as a string, or with a
 * result; the strings go through explain, which decides where the person ends up. After a comment
 * was sent or removed, the list is read again from the start, and then the sync runs.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { AnalyticsName } from '@/analytics/names'
import { hasFailed } from '@/api/failures'
import { requestFailedPopUp, youAreNotAllowedToDoPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { useBusy } from '@/components/useBusy'
import { presentDate } from '@/formats/serverClock'
import { ERROR_MESSAGE, store, WorkflowRunner } from '@/store'
import { noteArrivedComments, type WrittenComment } from '@/workflows/commentOnce'
import {
  bringSavedItems,
  bringSavedPosts,
  notExistingTimelinePostUpdate,
  notPublicMomentsAlbumUpdate,
} from '@/workflows/updates'
import { type CommentTarget, commentTarget } from './commentTarget'
import { useKeptText } from './useKeptText'
import { nothing, PAGE, usePages } from './usePages'

const { FORBIDDEN_RESOURCE, POST_NOT_EXIST, ALBUM_NOT_EXIST, ALBUM_IS_PRIVATE, CARD_NOT_EXIST, CONTENT_NOT_EXIST } =
  ERROR_MESSAGE

interface Range {
  offset: number
  limit: number
}

interface Said {
  postId: string
  text: string
  shown?: readonly WrittenComment[]
}

/** How the comments on a post, or on an album's item, are read, written and taken back. The counts come with a sync. */
const remarksOn = ({ id, isAlbumItem }: CommentTarget) =>
  isAlbumItem
    ? {
        page: (range: Range) => WorkflowRunner.run(['albums', 'getAlbumComments'], { ...range, albumPostUid: id }),
        // The id goes under postId here for an item too, while reading comments calls it
        // albumPostUid.
        send: (comment: Said) => WorkflowRunner.run(['albums', 'createAlbumCollectionComment'], comment),
        remove: (commentUid: string) => WorkflowRunner.run(['albums', 'removeAlbumCollectionComment'], { commentUid }),
        sync: bringSavedItems,
      }
    : {
        page: (range: Range) => WorkflowRunner.run(['media', 'getTimelinePostComments'], { ...range, postUid: id }),
        send: (comment: Said) => WorkflowRunner.run(['media', 'createComment'], comment),
        remove: (commentUid: string) => WorkflowRunner.run(['media', 'deleteComment'], { commentUid }),
        sync: bringSavedPosts,
      }

/** The comments on one post or album item, with what can be done about them. */
export function useComments(params: RootParams['CommentsScreen']) {
  const navigation = useNavigation()
  // The initializer runs for the first render only and reads the store without subscribing. Looked
  // up on each render, a postIndex could point to another post after a sync, and a comment would
  // land there.
  const [target] = useState(() => commentTarget(params, store.getState()))
  const [remarks] = useState(() => target && remarksOn(target))
  const { text, setText, dropSent, beginSending } = useKeptText(`comment ${target?.id}`)
  const [isSending, run] = useBusy()
  const pages = usePages<WrittenComment>(async (offset, limit) => {
    // usePages takes undefined for a failure and keeps its list, but takes nothing for a page that
    // came and empties the list. A missing target and a refusal therefore end as an empty list
    // without a retry, a lost answer as a failure.
    if (!target || !remarks) return nothing
    const page = await remarks.page({ offset, limit })
    if (!page) return undefined
    if (typeof page === 'string') {
      // Whoever has been led away knows why.
      if (navigation.isFocused() && (await explain(page))) navigation.goBack()
      return nothing
    }
    if (!offset) noteArrivedComments(target.id, page.comments).forEach(dropSent) // older ones are from another day
    return { items: page.comments, itemCount: page.itemCount }
  })

  const { items, showFirst, showSaved } = pages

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
    // False keeps the callers from going back themselves: after the goBack for a forbidden
    // resource, a second one would close another screen, too. True means that nothing has been
    // navigated yet, so loading and removing then leave, while sending stays with its text.
    return false
  }

  /** What was typed stays until it has been said, and what is typed meanwhile stays beyond that. */
  const send = () =>
    run(async () => {
      const said = text.trim()
      if (!target || !remarks || !said) return
      // Has to come before the request, since it remembers the field as it is now and watches it
      // from here on. If "Nice" is sent and the field reads "Nice one" when the answer comes,
      // "one" stays. If it was cut to "Nic" in between, nothing is taken away.
      const endSending = beginSending()
      const answer = await remarks.send({ postId: target.id, text: said, shown: items })
      // Comes before the early returns because it also ends the watching of the store. A refusal
      // or a lost answer counts as not sent and leaves the field alone.
      endSending(!!answer && typeof answer !== 'string')
      if (!answer) return requestFailedPopUp()
      if (typeof answer === 'string') return void (await explain(answer))
      showFirst({
        uid: answer.id,
        text: said,
        userUid: store.getState().userId,
        created_at: presentDate().toISOString(),
      })
      log('create', { message_length: said.length })
      // Without a limit this reads the first 50, so a list that was read further down gets shorter
      // and starts with the new comment.
      await showSaved()
      await remarks.sync()
    })

  async function remove({ uid }: WrittenComment) {
    if (!remarks) return
    // Keeps the list as long as it was: 70 shown comments ask for 70, 12 ask for 50, and so does a
    // list that has not come yet.
    const limit = Math.max(PAGE, items?.length ?? 0)
    const answer = await remarks.remove(uid)
    if (typeof answer === 'string') {
      if (await explain(answer)) navigation.goBack()
      return
    }
    if (!answer) {
      // The service may have acted although its answer got lost.
      const page = await remarks.page({ offset: 0, limit })
      // Only a page that did come and lacks the uid proves the removal. A second failure proves
      // nothing and ends in the pop-up.
      const isGone = !hasFailed(page) && !page.comments.some((comment) => comment.uid === uid)
      if (!isGone) return requestFailedPopUp()
    }
    log('delete')
    await showSaved(limit)
    await remarks.sync()
  }

  return { pages, text, setText, isSending, send, remove, hasTarget: !!target }
}
