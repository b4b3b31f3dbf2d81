import { useCustomSelector, WorkflowRunner } from '@/store'
import { autocompleteTemplateFields } from './autofill'

const getVideos = () => WorkflowRunner.run(['studio', 'getStudioVideos'])
const markVideo = (mediaUid: string) => WorkflowRunner.run(['studio', 'markVideoAsSeen'], { mediaUid })

/** The films of the account, which are missing until they have come once, and what the Studio does with them. */
export function useStudioVideos() {
  const videos = useCustomSelector((state) => state.studioVideos)
  const studioSurpriseVideo = useCustomSelector((state) => state.studioSurpriseVideo)
  return { videos, studioSurpriseVideo, getVideos, markVideo, autocompleteTemplateFields }
}
