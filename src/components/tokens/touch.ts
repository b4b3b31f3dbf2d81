const evenly = (reach: number) => ({ left: reach, top: reach, right: reach, bottom: reach })

/** How far the touch area of a small control reaches beyond what is drawn. */
export const HIT_SLOP = {
  small: evenly(5),
  regular: evenly(10),
  middle: evenly(15),
  big: evenly(20),
  large: evenly(40),
  galleryFooter: { left: 5, top: 15, right: 5, bottom: 15 },
}
