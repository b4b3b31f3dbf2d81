export { eventEmitter } from '@/bridge/timelineScroll'
export { TimelineScreen } from './TimelineScreen'
