/*
 * Hands the first media file of a post to the image or video share handler that the caller passes
 * in. The address is settled first, then the post's type decides the handler and whether a variant
 * of the file may take its place.
 */
import type { useShare } from '@/components/useShare'
import type { PostMedia, TimelinePost } from '@/store'

type Share = Pick<ReturnType<typeof useShare>, 'handleImageShare' | 'handleVideoShare'>

/** A post, or an item of an album. */
interface Shared extends Pick<TimelinePost, 'id' | 'type' | 'caption' | 'content'> {
  media: readonly Pick<PostMedia, 'id' | 'file_path' | 'local_path'>[]
}

/** Shares what a post holds: the stored file itself, or the variant that is shown. */
export async function sharePost(post: Shared, isOriginal: boolean, { handleImageShare, handleVideoShare }: Share) {
  const [file] = post.media
  const origin = { postId: post.id, mediaId: file?.id }
  // The stored path wins over the local one. With neither, the empty address makes audio, video
  // and photo posts do nothing.
  const address = file?.file_path ?? file?.local_path ?? ''
  const hasVariant = !!file?.file_path && !isOriginal
  // With a variant, 'a/b.jpg' becomes 'a/b_middle.jpg'. An address without the ending stays as it
  // is.
  const variantOf = (ending: string, variant: string) => (hasVariant ? address.replace(ending, variant) : address)
  const text = [post.caption, post.content].filter(Boolean).join('\n')

  switch (post.type) {
    case 'audio':
    case 'brisvale:audio':
      if (address) await handleVideoShare({ file_path: address, isNote: true, ...origin })
      break
    case 'video':
    case 'brisvale:video':
      if (address) await handleVideoShare({ file_path: variantOf('.mp4', '_small.mp4'), ...origin })
      break
    case 'photo':
    case 'brisvale:photo':
      if (address) await handleImageShare({ url: variantOf('.jpg', '_middle.jpg'), ...origin })
      break
    case 'journal':
    case 'brisvale:journal':
      // No check of the address here: a journal can consist of text alone.
      await handleImageShare({ url: variantOf('.jpg', '_middle.jpg'), message: text, ...origin })
      break
    case 'measurement':
    case 'birthday':
      break // they are shared as pictures of their pages
    default:
      // A new post type without a case fails to compile here.
      post.type satisfies never
  }
}
