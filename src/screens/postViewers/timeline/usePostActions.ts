import { useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { rememberScreen } from '@/bridge/navigation'
import { requestFailedPopUp } from '@/bridge/popUps'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { useBusy } from '@/components/useBusy'
import { useIsThere } from '@/components/useIsThere'
import { useShare } from '@/components/useShare'
import { keepEntry, ownsTimeline, type PostMedia, postById, StateHelper, store, type TimelinePost } from '@/store'
import { openProfile } from '@/workflows/openContent'
import { uploadAndUpdatePhoto } from '@/workflows/posts/uploadAndUpdatePhoto'
import { bringSavedPosts, getUpdatedPosts, latestPost, tellIfRefused, updateAlbums } from '@/workflows/updates'
import { keepLostEdit } from '@/workflows/uploads/lostEdits'
import { useMediaEditing } from '../useMediaEditing'
import { asksWhoseFileStays, useUnsentEdit } from '../useUnsentEdit'
import { askAbout, changeMetadata, deletePost, type NewMetadata } from './postChanges'
import { sharePost } from './sharePost'

/**
 * What can be done with a post, for the viewer and for the menu of a tile. Each act holds on to the post that it was
 * begun with, whatever is on screen when it ends. Without a post nothing happens.
 */
export function usePostActions(post?: TimelinePost) {
  const navigation = useNavigation()
  const share = useShare()
  const [isSaving, run] = useBusy()
  /** A notification can have led on to another post in the same viewer, which stays open then. */
  const isThere = useIsThere()
  const { loadingIMGLY, isEditorOnItsWay, edit } = useMediaEditing()
  /** The post whose day is being chosen. Another one may come into view meanwhile. */
  const [datedId, setDatedId] = useState<string>()
  const refBottomSheetInput = useRef<BottomSheetRef>(null)
  const refBottomSheetInputLocation = useRef<BottomSheetRef>(null)

  const setIsShowDateRange = (isShown: boolean) => setDatedId(isShown ? post?.id : undefined)
  /** What is in the sheet follows the post, of which this may be an old copy. */
  const openSheet = (sheet: BottomSheetRef | null) => {
    getUpdatedPosts()
    sheet?.present()
  }

  const handleSubmitNewMetadata = (change: NewMetadata): Promise<void> =>
    run(async () => {
      if (!post) return
      const isSeen = rememberScreen()
      const outcome = await changeMetadata(post, change)
      if (outcome === 'failed') return requestFailedPopUp()
      if (outcome === 'deleted') return
      await refBottomSheetInput.current?.dismiss()
      if (typeof outcome === 'object') {
        return askAbout(outcome, change, () => isThere.current && isSeen(), handleSubmitNewMetadata)
      }
      if (!isThere.current) return
      if (outcome === 'changed' && change.dateValue) navigation.navigate('Timeline', { postId: post.id })
      else navigation.goBack()
    })

  const replaceMedia = (edited: TimelinePost, uri: string): Promise<void> =>
    run(async () => {
      const isSeen = rememberScreen()
      const latest = await latestPost(edited.id)
      if (latest === false) return // people can try again
      if (!postById(edited.id)(store.getState())) return keepLostEdit(edited) // its screen says so, and closes
      const { id, type, date, media } = latest ?? edited
      if (asksWhoseFileStays(id, media[0], isSeen, () => replaceMedia(edited, uri))) return
      const answer = await uploadAndUpdatePhoto({
        id,
        type,
        date,
        uri,
        local_path: uri,
        mimetype: type === 'photo' || type === 'brisvale:photo' ? 'jpg' : 'mp4',
        original_filename: edited.media[0]?.original_filename ?? undefined,
      })
      const isGone = await tellIfRefused(answer)
      if (!isGone && answer !== true) return // people can try again
      if (isGone) {
        keepLostEdit(edited)
      } else {
        keepEntry('file', id)
        await bringSavedPosts()
      }
      if (isThere.current) navigation.navigate('Timeline', isGone ? undefined : { postId: id })
    })
  const unsentEdit = useUnsentEdit(post?.id, isSaving, (uri) => post && replaceMedia(post, uri))

  return {
    loadingIMGLY,
    /** Nothing can be done meanwhile, but in the editor. */
    isBusy: isEditorOnItsWay || isSaving || share.shareLoading,
    isShowDateRange: !!post && datedId === post.id,
    setIsShowDateRange,
    refBottomSheetInput,
    refBottomSheetInputLocation,
    ...unsentEdit,
    handleSubmitNewMetadata,

    /** Shares the stored file, the variant that is shown, or a picture that was taken of the page of a post. */
    async handleSharing(isOriginal: boolean, picture?: string, pictured = post) {
      if (!pictured) return
      const [file] = pictured.media as (PostMedia | undefined)[]
      if (picture) await share.handleImageShare({ url: picture, postId: pictured.id, mediaId: file?.id })
      else await sharePost(pictured, isOriginal, share)
    },

    handleDelete: () =>
      run(async () => {
        if (post && (await deletePost(post)) && isThere.current) navigation.navigate('Timeline')
      }),

    /** Opens the `CopyToAlbumSheet`, where a tap on a card copies the post into it. */
    onCopyToAlbum: () =>
      run(async () => {
        if (!post) return
        if (!ownsTimeline(post.timelineId)(store.getState())) await updateAlbums()
        if (!navigation.isFocused()) return // elsewhere, a tap on a card is not meant for this post
        StateHelper.setAll({ copyToAlbum: true, currentPost: post })
      }),

    handleCaptionEdit: () => openSheet(refBottomSheetInput.current),
    handleLocationEdit: () => openSheet(refBottomSheetInputLocation.current),
    handleDateEdit: () => setIsShowDateRange(true),

    handleKeywordsEdit() {
      if (!post) return
      const timelinePostData = { uid: post.id, date: post.date, type: post.type }
      navigation.navigate('KeywordsScreen', { tags: [], timelinePostData })
    },

    editImageHandle() {
      if (!post) return
      const file = () => postById(post.id)(store.getState())?.media[0]
      edit(post, file, getUpdatedPosts, (uri) => replaceMedia(post, uri))
    },

    handleEditBirthday() {
      navigation.goBack()
      setTimeout(() => openProfile(post?.timelineId))
    },
  }
}

export type PostActions = ReturnType<typeof usePostActions>
