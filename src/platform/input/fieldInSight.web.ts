/*
 * Lets the browser centre the input in focus, which takes neither the screen nor its height.
 */
import type { keepFieldInSight as keepPhoneFieldInSight } from './fieldInSight'

export const keepFieldInSight: typeof keepPhoneFieldInSight = () => {
  const field = document.activeElement
  if (field instanceof HTMLInputElement) field.scrollIntoView({ block: 'center' })
}
