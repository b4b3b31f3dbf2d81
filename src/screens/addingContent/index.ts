export { ShareToAppObserver } from './shareIntoApp/ShareToAppObserver'
export { TimelineUploadObserver } from './uploads/TimelineUploadObserver'
export { useUploadsData } from './uploads/useUploadsData'
