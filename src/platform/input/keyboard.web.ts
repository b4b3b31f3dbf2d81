const fields = 'input, textarea'
const controls = `${fields}, button, a, [tabindex="0"]`

/** A browser says nothing of its keyboard. It is there for as long as a text field, or a control beside it, is in use. */
export function onKeyboardGone(listener: () => void) {
  let pressed: EventTarget | null = null // some browsers give a pressed button no focus
  const press = ({ target }: Event) => {
    pressed = target
  }
  const release = () => {
    pressed = null
  }
  const leave = ({ target, relatedTarget }: FocusEvent) => {
    const isField = target instanceof Element && target.matches(fields)
    if (!isField || document.activeElement === target) return // somebody only looks at another window
    const isInUse = [relatedTarget, pressed].some((other) => other instanceof Element && other.closest(controls))
    if (!isInUse) listener()
  }

  const listening = new AbortController()
  const options = { capture: true, signal: listening.signal }
  addEventListener('pointerdown', press, options)
  addEventListener('pointerup', release, options)
  addEventListener('focusout', leave, options)
  return () => listening.abort()
}

/** Whoever has a mouse has a keyboard, too. */
export const hasRealKeyboard = () => matchMedia('(pointer: fine)').matches

export function hideKeyboard() {
  const field = document.activeElement
  if (field?.matches(fields)) (field as HTMLElement).blur() // all of them are
}
