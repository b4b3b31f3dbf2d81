/*
 * Moves a sheet by its transform: at zero it lies below the edge, and at -300px 300 points of it
 * are seen. A change of `isShown` or `rest` starts `moveTo`, which tells `onRest` or `onGone` on
 * arrival. A finger goes through `pull` while it moves and `letGo` at its end, which picks the
 * next place or calls `onClose`. `place` holds the goal, while the position on the way is read
 * from the computed style, so a new movement can begin in the middle of another.
 */
import { useEffectEvent, useLayoutEffect, useRef } from 'react'
import type { SheetSurfaceProps } from '../sheets/SheetSurface'
import { watchPull } from './pull'
import { away, placeAfterPull, seenAt, seenNow, spaceOf } from './sheetPlaces'
import { standAsBefore } from './standAsBefore'

const easing = 'cubic-bezier(0.2, 0.8, 0.2, 1)'
const isCalm = () => matchMedia('(prefers-reduced-motion: reduce)').matches

/** Brings the sheet in, lets a finger pull it from place to place, and takes it away. */
export function useSheetMovement(props: SheetSurfaceProps) {
  const { isShown, heights, rest, isClosable, isInScreen, position, onClose, onRest, onGone } = props
  const whole = useRef<HTMLElement>(null)
  const veil = useRef<HTMLElement>(null)
  const sheet = useRef<HTMLElement>(null)
  const grip = useRef<HTMLElement>(null)
  /** Where it is, or is on its way to. */
  const place = useRef(away)
  // As long as it runs it covers the sheet's own style, so it is cancelled before a finger or
  // another movement takes over.
  const movement = useRef<Animation>(undefined)
  const hasCome = useRef(false)

  // Points from the top of the surrounding space to the sheet's upper edge: 800 of space with 300
  // seen gives 500.
  const tellPosition = useEffectEvent(() => {
    if (position && sheet.current) position.set(spaceOf(sheet.current) - seenNow(sheet.current))
  })

  const moveTo = useEffectEvent((next: number) => {
    if (!sheet.current || !whole.current) return
    const isLeaving = next === away
    // Without motion it is there at once, but as long on its way: its veil takes the second half of a double tap.
    const timing = { duration: 320, easing: isCalm() ? 'step-start' : easing }
    // As a share, the highest place stays right when the content grows.
    const goal = next === heights.length - 1 ? '-100%' : `${-seenAt(sheet.current, heights, next)}px`
    // Read before the cancel below: without its animation the sheet would stand at the old goal at
    // once, and the new movement would start with a jump.
    const from = `${-seenNow(sheet.current)}px`
    movement.current?.cancel()
    place.current = next
    sheet.current.inert = isLeaving
    whole.current.style.visibility = 'visible'
    // The animation only plays over this style and keeps nothing at its end, so the goal has to
    // stand here already.
    sheet.current.style.transform = `translateY(${goal})`
    if (veil.current) {
      const opacity = isLeaving ? '0' : '1'
      veil.current.animate({ opacity: [getComputedStyle(veil.current).opacity, opacity] }, timing)
      veil.current.style.opacity = opacity
    }

    const current = sheet.current.animate({ transform: [`translateY(${from})`, `translateY(${goal})`] }, timing)
    movement.current = current
    const follow = () => {
      tellPosition()
      if (current.playState === 'running') requestAnimationFrame(follow)
    }
    if (position) follow()
    // A cancelled animation never finishes, so a movement that is interrupted reports neither rest
    // nor departure.
    current.onfinish = () => {
      hasCome.current = !isLeaving
      tellPosition()
      if (!isLeaving) return onRest(next)
      if (whole.current) whole.current.style.visibility = 'hidden'
      onGone()
    }
  })

  // After `letGo` has moved the sheet, an owner that sets `rest` to the same place starts no
  // second movement.
  useLayoutEffect(() => {
    const next = isShown ? rest : away
    if (next !== place.current) moveTo(next)
  }, [isShown, rest])

  useLayoutEffect(() => {
    // An observer also reports once when it begins, which gives the first position without any
    // movement.
    const changes = new ResizeObserver(() => tellPosition())
    if (position && sheet.current) changes.observe(sheet.current)
    return () => {
      changes.disconnect()
      movement.current?.cancel()
    }
  }, [position])

  // When its screen closes, an open sheet still slides away.
  useLayoutEffect(() => {
    // Kept now, since the element has no parent any more once React has taken it off the page.
    const [gone, layer] = [whole.current, whole.current?.parentElement]
    return () => {
      if (isInScreen || place.current === away || !gone || !layer) return
      const [left, veiled] = [sheet.current, veil.current]
      // Waits until React is done with removing, then puts the same element back for its last way.
      queueMicrotask(() => {
        layer.append(gone)
        standAsBefore(gone)
        const timing = { duration: isCalm() ? 0 : 320, easing, fill: 'forwards' } as const
        veiled?.animate({ opacity: 0 }, timing)
        const leaving = left?.animate({ transform: 'translateY(0)' }, timing)
        if (leaving) leaving.onfinish = () => gone.remove()
      })
    }
  }, [isInScreen])

  const canRestElsewhere = heights.length > 1
  const isPulledAnywhere = canRestElsewhere || props.isPulledAnywhere || heights[0] === 'content'
  const canBePulled = isShown && (isClosable || canRestElsewhere)
  /** How much was seen when the finger took hold. */
  const taken = useRef<number>(undefined)

  // `distance` grows downwards: 400 points seen at the start and a pull of 150 leave 250. The
  // result stays between the lowest place and the sheet's full height.
  const pull = useEffectEvent((distance: number) => {
    if (!sheet.current) return
    taken.current ??= seenNow(sheet.current)
    movement.current?.cancel()
    const lowest = isClosable ? 0 : seenAt(sheet.current, heights, 0)
    const seen = Math.min(Math.max(taken.current - distance, lowest), sheet.current.offsetHeight)
    sheet.current.style.transform = `translateY(${-seen}px)`
    // The veil fades only below the lowest height: with that at 300, 150 seen give 0.5, and 450
    // give 1.
    if (veil.current) veil.current.style.opacity = String(Math.min(1, seen / seenAt(sheet.current, heights, 0)))
    tellPosition()
  })

  // With places at 0, 300 and 600, a slow release at 420 on the way from 600 goes to 300, as 120
  // is less than twice 180. At 510 it returns to 600. For `away` it moves nothing itself: the
  // owner has to turn `isShown` off.
  const letGo = useEffectEvent((speed: number) => {
    const element = sheet.current
    taken.current = undefined
    if (!element) return
    const places = heights.map((_, index) => ({ place: index, seen: seenAt(element, heights, index) }))
    if (isClosable) places.unshift({ place: away, seen: 0 })
    const next = placeAfterPull(places, place.current, seenNow(element), speed)
    if (next === away) onClose()
    else moveTo(next)
  })

  useLayoutEffect(() => {
    const pulled = isPulledAnywhere ? sheet.current : grip.current
    if (!canBePulled || !pulled) return
    // `canRise` keeps the `heights` of its render, so a new number of them needs a new watch.
    return watchPull(pulled, { canRise: () => place.current < heights.length - 1, onMove: pull, onEnd: letGo })
  }, [canBePulled, isPulledAnywhere, heights.length])

  return { whole, veil, sheet, grip, hasCome }
}
