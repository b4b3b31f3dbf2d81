/**
 * A page that came without encryption, as from a server in the same house, only has the old way. Its field has to lie
 * within an open dialog.
 */
export async function copyText(text: string, place: HTMLElement = document.body): Promise<void> {
  const isCopied = await navigator.clipboard?.writeText(text).then(
    () => true,
    () => false,
  )
  if (!isCopied && !copyBySelection(text, place)) throw new Error('The browser does not let the page copy')
}

function copyBySelection(text: string, place: HTMLElement) {
  const field = document.createElement('textarea')
  field.value = text
  place.append(field)
  field.focus()
  field.setSelectionRange(0, text.length) // iPhones need more than `select`
  const isCopied = document.execCommand('copy')
  field.remove()
  return isCopied
}
