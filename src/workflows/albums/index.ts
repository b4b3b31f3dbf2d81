import { albumEdits } from './albumEdits'
import { albumTree } from './albumTree'
import { cards } from './cards'
import { items } from './items'
import { remarks } from './remarks'

/** The album tree and what can be done with albums, cards and their content. */
export const albums = {
  ...albumTree,
  ...albumEdits,
  ...cards,
  ...items,
  ...remarks,
}
