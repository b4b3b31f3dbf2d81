export { MediaEditor } from './MediaEditor'
