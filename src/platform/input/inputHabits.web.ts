import { listAround, listOnScreen } from '../browser/listOnScreen'

const pressable = ['switch', 'checkbox', 'radio', 'tab', 'menuitem'].map((role) => `[role=${role}]`).join()

const steps: Record<string, number | undefined> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 }
const groups: Record<string, string | undefined> = { radio: '[role=radiogroup]', tab: '[role=tablist]' }
const scrolling = ['PageDown', 'PageUp', 'End', 'Home', 'ArrowDown', 'ArrowUp']

/** Gives keys and touches the meaning that people expect, where the browser has another or none. */
export function correctInputHabits() {
  // The space bar presses the browser's own buttons. Here it presses the other controls, too.
  addEventListener('keydown', (event) => {
    const control = event.target as HTMLElement
    if (event.key !== ' ' || !control.matches(pressable) || control.matches('button')) return
    event.preventDefault()
    control.click()
  })
  // The arrows lead from one choice, or from one tab, to the next. With Alt or the Mac's command key they are the browser's.
  addEventListener('keydown', (event) => {
    const step = event.altKey || event.metaKey ? undefined : steps[event.key]
    const control = event.target as HTMLElement
    const role = control.role
    const group = role && control.closest(groups[role] ?? 'none')
    if (!step || !group) return
    const choices = [...group.querySelectorAll<HTMLElement>(`[role=${role}]:not(:disabled)`)]
    event.preventDefault()
    choices.at((choices.indexOf(control) + step) % choices.length)?.focus()
  })
  // The browser scrolls the list that has the focus. After the start, or a press on a tab, none has it.
  addEventListener('keydown', (event) => {
    const control = event.target as HTMLElement
    if (!scrolling.includes(event.key) || event.defaultPrevented || control.matches('input, textarea')) return
    const list = listAround(control) ? null : listOnScreen(document)
    if (!list) return
    list.tabIndex = -1
    list.style.outline = 'none'
    list.focus({ preventScroll: true })
  })
  // Enter would send a form the browser's way, which loads the whole page anew.
  addEventListener('submit', (event) => event.preventDefault())
  returnFocus()
  ignoreLiftedFingers()
}

/** A button that can't be pressed for a moment, because it is busy, loses the focus. It has it back afterwards. */
function returnFocus() {
  let latest: EventTarget | null = null
  addEventListener('focusin', ({ target }) => {
    latest = target
  })
  new MutationObserver((changes) => {
    const { activeElement, body } = document
    const isBack = changes.some(({ target }) => target === latest && !(target as HTMLButtonElement).disabled)
    if (isBack && activeElement === body) (latest as HTMLElement).focus({ preventScroll: true })
  }).observe(document, { subtree: true, attributeFilter: ['disabled'] })
}

/** From here on a touch is a long press. */
const longPress = 450

/** A long press can bring a menu under the finger. Lifting it would press what lies there: that takes a new touch. */
function ignoreLiftedFingers() {
  let touch: { control: Element; time: number } | undefined
  const begin = ({ target, timeStamp }: Event) => {
    const element = target as Element
    touch = { control: element.closest('button, [role], [tabindex]') ?? element, time: timeStamp }
  }
  const end = (event: MouseEvent) => {
    const isByKey = !event.detail
    if (!touch || isByKey || event.timeStamp - touch.time < longPress) return
    const pressed = event.target as Element
    if (touch.control.contains(pressed) || pressed.contains(touch.control)) return
    event.stopImmediatePropagation()
    event.preventDefault()
  }
  addEventListener('pointerdown', begin, true)
  addEventListener('click', end, true)
}
