import type { useShare } from '@/components/useShare'
import type { PostMedia, TimelinePost } from '@/store'

type Share = Pick<ReturnType<typeof useShare>, 'handleImageShare' | 'handleVideoShare'>

/** Shares what a post holds: the stored file itself, or the variant that is shown. */
export async function sharePost(
  post: TimelinePost,
  isOriginal: boolean,
  { handleImageShare, handleVideoShare }: Share,
) {
  const [file] = post.media as (PostMedia | undefined)[]
  const origin = { postId: post.id, mediaId: file?.id }
  const address = file?.file_path ?? file?.local_path ?? ''
  const hasVariant = !!file?.file_path && !isOriginal
  const variantOf = (ending: string, variant: string) => (hasVariant ? address.replace(ending, variant) : address)
  const text = [post.caption, post.content].filter(Boolean).join('\n')

  switch (post.type) {
    case 'audio':
    case 'brisvale:audio':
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
      await handleImageShare({ url: variantOf('.jpg', '_middle.jpg'), message: text, ...origin })
  }
}
