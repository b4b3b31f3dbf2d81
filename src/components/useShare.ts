import { useCallback } from 'react'
import { analytics } from '@/analytics/analytics'
import { AnalyticsName } from '@/analytics/names'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { rememberScreen } from '@/bridge/navigation'
import { requestFailedPopUp, somethingWentWrongPopUp } from '@/bridge/popUps'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { t } from '@/localization/translate'
import { mediaCache } from '@/platform/media/mediaCache'
import { attribution } from '@/platform/services/attribution'
import { type ShareAnswer, type SharedContent, shareSheet } from '@/platform/services/share'
import { store, WorkflowRunner } from '@/store'
import { useBusy } from './useBusy'

interface Origin {
  postId?: string
  mediaId?: string
}

interface SharedVideo extends Origin {
  file_path: string
  /** Whether it is somebody's voice. */
  isNote?: boolean
}

interface SharedImage extends Origin {
  /** Empty for a text alone. */
  url: string
  message?: string
}

/** Hands photos, videos, invitations and the app itself to the other apps of the device, one thing at a time. */
export function useShare() {
  const [shareLoading, run] = useBusy()

  /** Gives whether it has gone to another app. */
  const handleVideoShare = useCallback(
    async ({ file_path, isNote, ...origin }: SharedVideo) => {
      let isShared = false
      await run(async () => {
        isShared = await shareMedium(file_path, isNote ? 'audio' : 'video', t('defaultAppShareWithMediaTitle'), origin)
      })
      return isShared
    },
    [run],
  )

  /** Gives whether it has gone to another app. */
  const handleImageShare = useCallback(
    async ({ url, message = '', ...origin }: SharedImage) => {
      let isShared = false
      await run(async () => {
        if (!url) return void (await openSheet({ message }).catch(somethingWentWrongPopUp))
        const signed = [message, t('defaultAppShareWithMediaTitle')].filter(Boolean).join(' \n\n')
        isShared = await shareMedium(url, 'image', signed, origin)
      })
      return isShared
    },
    [run],
  )

  return {
    shareLoading,
    handleVideoShare,
    handleImageShare,
    handleInviteShare,
    handleRefInviteShare,
    handleDefaultAppShare,
  }
}

type Offer = Omit<SharedContent, 'words' | 'isWanted'>

/** Null for whoever has left the screen on which they asked for it. */
const openSheet = (content: Offer, isWanted = rememberScreen()) =>
  shareSheet({
    ...content,
    isWanted,
    words: { title: t('Share'), save: t('shareSaveFile'), copy: t('shareCopyText'), cancel: t('Cancel') },
  })

/** Under which name and media type a file goes out. */
const kinds = {
  image: { name: 'image.jpg', type: 'image/jpeg' },
  video: { name: 'video.mp4', type: 'video/mp4' },
  audio: { name: 'audio.m4a', type: 'audio/mp4' },
}

async function shareMedium(file: string, kind: keyof typeof kinds, message: string, { postId, mediaId }: Origin) {
  const isWanted = rememberScreen()
  const stored = getCachedUrl(file)
  try {
    const address = (kind === 'video' && (await mediaCache.heldVideo(stored))) || stored
    const answer = await openSheet({ message, file: { address, ...kinds[kind] } }, isWanted)
    if (!answer) return false
    const { success, dismissedAction } = answer
    if (success) logShare(kind === 'image' ? 'image' : 'video', { post_id: postId, media_id: mediaId })
    if (!dismissedAction) return success
  } catch {
    requestFailedPopUp()
  }
  await requestMediaLibrary() // apps that save what they are given need it
  return false
}

/** No token and no link is ever among what is told. */
const logShare = (type: 'video' | 'image' | 'invite' | 'refferal_invite' | 'app', params: object = {}) =>
  analytics.logEvent({ eventName: AnalyticsName.Share, params: { type, ...params } })

/** Sends the link of an invitation. Null when there is none to send, or nobody who waits for it. */
async function handleInviteShare(
  token: string | undefined,
  babyName: string,
  isWanted = rememberScreen(),
): Promise<ShareAnswer | null> {
  if (!token) return null
  try {
    const link = await attribution.link(token)
    if (!isWanted()) return null
    // Who only contributes to a Timeline has not made it. Cousins can have the same name.
    const { accountSubjects, followingAccountSubjects } = store.getState()
    const isNamed = ({ name }: { name: string }) => name === babyName
    const isOwn = accountSubjects.some(isNamed) && !followingAccountSubjects.some(isNamed)
    const title = t('inviteShareTitle', { babyName, context: isOwn ? undefined : 'contributor' })
    logShare('invite')
    return await openSheet({ title, message: `${title}\n\n${t('inviteShareMessage', { babyName, link })}` }, isWanted)
  } catch {
    somethingWentWrongPopUp()
    return null
  }
}

/** Recommends the app, with the link that earns the user gems. */
async function handleRefInviteShare() {
  const isWanted = rememberScreen()
  if (!store.getState().referralLink) await WorkflowRunner.run(['account', 'getReferralLink'])
  const link = store.getState().referralLink
  if (!link) return requestFailedPopUp()
  try {
    const answer = await openSheet({ title: 'Brisvale', message: t('refShareMessage') + link }, isWanted)
    if (answer?.success) logShare('refferal_invite')
  } catch {}
}

async function handleDefaultAppShare() {
  const isWanted = rememberScreen()
  try {
    const title = t('defaultAppShareTitle')
    const answer = await openSheet({ title, message: `${title} ${await attribution.link()}` }, isWanted)
    if (answer?.success) logShare('app')
  } catch {}
}
