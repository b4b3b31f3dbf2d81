/*
 * Gathers what is shown around a post: its age text, dates, names and counts. One hook maps each
 * Timeline to its subject, and the other takes such a subject with the post and turns them into
 * texts. The like state comes in separately, so a tap shows before the post itself has changed.
 */
import dayjs from 'dayjs'
import { useMemo } from 'react'
import { usePeople } from '@/components/people/usePeople'
import { getDateFromNow, getDateText } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { type AccountSubject, type TimelinePost, useCustomSelector } from '@/store'

/** Whose posts they are, by Timeline. */
export function useSubjects() {
  const own = useCustomSelector((state) => state.accountSubjects)
  const followed = useCustomSelector((state) => state.followingAccountSubjects)
  // The last entry for a key wins in a Map, so the own subject replaces a followed one on the same
  // Timeline.
  return useMemo(() => new Map([...followed, ...own].map((subject) => [subject.timelineId, subject])), [own, followed])
}

/** What the header and the footer say of a post. */
export function useCurrentPostData(post: TimelinePost, subject: AccountSubject | undefined, isLikedByMe: boolean) {
  const { t } = useTranslation()
  const userId = useCustomSelector((state) => state.userId)
  const personOf = usePeople()

  return useMemo(() => {
    const comments = post.displayComments
    // The first like that isn't the user's own, since that one is covered by isLikedByMe.
    const liker = post.displayLikes.find(({ userUid }) => userUid !== userId)?.userUid
    // People change their names: the post has the one from when it came here. A deleted account leaves none.
    const name = personOf(post.publisher.id).nickname ?? post.publisher.nickname
    // An empty name counts as missing here, too, and becomes 'someone'.
    const publisher =
      post.publisher.id === userId
        ? t('ownCommentName', { context: 'by' })
        : name || t('someone', { context: 'AddedBy' })
    // The count swaps the user's stored like for the present one: 5 likes with the own one stored,
    // now taken back, give 5 - 1 + 0 = 4.
    return {
      ageText: subject ? getDateText(post.date, subject.birthday) : '',
      postDate: dayjs(post.date).format('DD MMMM YYYY'),
      birthdayPostHeaderText: t('birthdayPostHeaderText', { babyName: post.content?.trim() ?? '' }),
      comments,
      firstCommentUser: personOf(comments[0]?.userUid),
      likedByName: isLikedByMe ? t('ownCommentName', { context: 'by' }) : (personOf(liker).nickname ?? ''),
      addedBy: [t('AddedBy'), publisher, getDateFromNow(post.createdAt)].join(' '),
      allLikesLength: post.likesCounter - Number(!!post.isLikedByMe) + Number(isLikedByMe),
      allCommentsLength: post.commentsCounter,
    }
  }, [post, subject, isLikedByMe, userId, personOf, t])
}
