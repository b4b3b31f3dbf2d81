import { usePeople } from '@/components/people/usePeople'
import { dayOfEntry, getDateFromNow, getDateText } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { type AccountSubject, useCustomSelector } from '@/store'
import { isExpectedOn } from '@/workflows/posts/shownPosts'

/** What a post and an album item have in common. */
interface Shown {
  date: string
  createdAt: string
  /** A deleted account leaves neither id nor name. */
  publisher: { id: string; nickname?: string }
  /** By the ids of people: whose likes and comments come with it. */
  likers: readonly string[]
  commenters: readonly string[]
  likesCounter: number
  /** As the service knows it. */
  isLikedByMe: boolean
}

/** What the header and the footer of a viewer say of what is on screen. */
export function useAbout(shown: Shown, isLikedByMe: boolean, subject: AccountSubject | undefined) {
  const { t } = useTranslation()
  const userId = useCustomSelector((state) => state.userId)
  const isExpected = useCustomSelector(isExpectedOn(subject?.timelineId))
  const personOf = usePeople()

  const you = t('ownCommentName', { context: 'by' })
  const someone = t('someone', { context: 'AddedBy' })
  const { id, nickname } = shown.publisher
  // People change their names: a post has the one from when it came here.
  const publisher = id === userId ? you : (personOf(id).nickname ?? nickname)
  const otherLiker = shown.likers.find((each) => each !== userId)

  return {
    postDate: dayOfEntry(shown.date, 'DD MMMM YYYY'),
    ageText: subject ? getDateText(shown.date, subject.birthday, isExpected) : '',
    addedBy: [t('AddedBy'), id ? publisher : someone, getDateFromNow(shown.createdAt)].join(' '),
    // On a slow line the names come after the post.
    likedByName: isLikedByMe ? you : (personOf(otherLiker).nickname ?? someone),
    firstCommentUser: personOf(shown.commenters[0]),
    allLikesLength: shown.likesCounter - Number(shown.isLikedByMe) + Number(isLikedByMe),
  }
}
