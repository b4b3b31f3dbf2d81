import type { CSSProperties, SyntheticEvent } from 'react'
import type { PictureProps } from './Picture'
import { useRetry } from './useRetry'

/** The browser's own, which takes far less time than one that can do more. A new picture never shows the one before. */
export function Picture({ address, fit = 'cover', onError }: PictureProps) {
  const [attempt, fail] = useRetry(onError)
  const giveUp = ({ currentTarget }: SyntheticEvent<HTMLElement>) => {
    currentTarget.style.visibility = 'hidden' // else the browser draws its sign for a broken picture
    fail()
  }
  return (
    <img key={`${address} ${attempt}`} src={address} alt="" decoding="async" onError={giveUp} style={styles[fit]} />
  )
}

const whole: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' }
const styles = { cover: { ...whole, objectFit: 'cover' }, contain: { ...whole, objectFit: 'contain' } } as const
