import type { ComponentProps } from 'react'
import { RichText } from '../RichText'

/** A text in Markdown, as far as the app's texts use it: **bold**, and headings, which look like the rest. */
export function Markdown({ children, ...text }: ComponentProps<typeof RichText>) {
  const tagged = children.replace(/^#+|#+$/gm, '').replace(/\*\*([\s\S]+?)\*\*/g, '<bold>$1</bold>')
  return <RichText {...text}>{tagged}</RichText>
}
