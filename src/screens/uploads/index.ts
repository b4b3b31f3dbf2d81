export { TimelineUploadObserver } from './TimelineUploadObserver'
export { useUploadsData } from './useUploadsData'
