export { usePostActions } from './timeline/usePostActions'
