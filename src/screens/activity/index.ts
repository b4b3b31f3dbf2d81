export { SendLoveSheet, type SendLoveSheetRef } from './love/SendLoveSheet'
