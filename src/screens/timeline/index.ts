export { eventEmitter } from './eventEmitter'
export { TimelineScreen } from './TimelineScreen'
