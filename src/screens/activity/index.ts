export { SendLoveSheet } from './love/SendLoveSheet'
