/** Whether what is down right now sends touches. They begin just after its `pointerdown`. */
let isTouching = false
addEventListener('pointerdown', () => (isTouching = false), true)
addEventListener('touchstart', () => (isTouching = true), { capture: true, passive: true })

/** Whether something is to be moved by this event, as by a mouse. Pens of tablets send touches as well, which do that. */
export const isMouse = ({ pointerType }: PointerEvent) => pointerType !== 'touch' && !isTouching

/** Whether a mouse marks words there, and so moves nothing. */
export const isOnMarkableText = ({ target }: Event) =>
  target instanceof Element && getComputedStyle(target).webkitUserSelect === 'text'
