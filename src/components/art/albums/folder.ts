/** The outline of a card, 165 wide with its tab at the left. */
export const folder =
  'M0 15.79A15 15 0 0 1 15 0.79H121.5A8.5 8.5 0 0 1 130 9.29A8.5 8.5 0 0 0 138.5 17.79H152A13 13 0 0 1 165 30.79V160.79A15 15 0 0 1 150 175.79H15A15 15 0 0 1 0 160.79Z'

/** How much larger than the outline a card of this width is drawn: a point stays free at each side. */
export const folderScale = (cardWidth: number) => (cardWidth - 2) / 165
