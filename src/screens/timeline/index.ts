export { TimelineScreen } from './TimelineScreen'
