const pressable = ['switch', 'checkbox', 'radio', 'tab', 'menuitem'].map((role) => `[role=${role}]`).join()

/** Gives keys and touches the meaning that people expect, where the browser has another or none. */
export function correctInputHabits() {
  // The space bar presses the browser's own buttons. Here it presses the other controls, too.
  addEventListener('keydown', (event) => {
    const control = event.target as HTMLElement
    if (event.key !== ' ' || !control.matches(pressable) || control.matches('button')) return
    event.preventDefault()
    control.click()
  })
  // Enter would send a form the browser's way, which loads the whole page anew.
  addEventListener('submit', (event) => event.preventDefault())
  ignoreLiftedFingers()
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
