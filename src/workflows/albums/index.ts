import { albumEdits } from './albumEdits'
import { albumSync } from './albumSync'
import { cardEdits } from './cardEdits'
import { itemEdits } from './itemEdits'
import { remarks } from './remarks'

/** The album tree and what can be done with albums, cards and their content. */
export const albums = {
  ...albumSync,
  ...albumEdits,
  ...cardEdits,
  ...itemEdits,
  ...remarks,
}
