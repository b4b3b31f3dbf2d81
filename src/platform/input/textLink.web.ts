import type { textLink as phoneTextLink } from './textLink'

/** The browser lends no keyboard to a text, so this does. */
export const textLink: typeof phoneTextLink = (onPress) => {
  if (!onPress) return {}
  const onKeyDown = ({ key }: KeyboardEvent) => key === 'Enter' && onPress()
  return { onPress, role: 'link', tabIndex: 0, onKeyDown }
}
