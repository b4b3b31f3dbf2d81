export { AddContentToCardSheet } from './AddContentToCardSheet'
