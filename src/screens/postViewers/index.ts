export { PostSheets } from './timeline/PostSheets'
export { usePostActions } from './timeline/usePostActions'
