const pressable = ['switch', 'checkbox', 'radio', 'tab', 'menuitem'].map((role) => `[role=${role}]`).join()

/** Gives keys the meaning that people expect, where the browser has another or none. */
export function listenForKeys() {
  // The space bar presses the browser's own buttons. Here it presses the other controls, too.
  addEventListener('keydown', (event) => {
    const control = event.target as HTMLElement
    if (event.key !== ' ' || !control.matches(pressable) || control.matches('button')) return
    event.preventDefault()
    control.click()
  })
  // Enter would send a form the browser's way, which loads the whole page anew.
  addEventListener('submit', (event) => event.preventDefault())
}
