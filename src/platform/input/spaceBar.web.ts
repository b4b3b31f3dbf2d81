const pressable = ['switch', 'checkbox', 'radio', 'tab', 'menuitem'].map((role) => `[role=${role}]`).join()

/** The space bar presses the browser's own buttons. Here it presses the other controls, too. */
export function listenForSpaceBar() {
  addEventListener('keydown', (event) => {
    const control = event.target as HTMLElement
    if (event.key !== ' ' || !control.matches(pressable) || control.matches('button')) return
    event.preventDefault()
    control.click()
  })
}
