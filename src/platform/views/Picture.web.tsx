import { type CSSProperties, type SyntheticEvent, useEffect, useState } from 'react'
import '../browser/brokenPictures'
import { isSafari } from '../browser/leftPictures'
import { isOnDevice } from '../isOnDevice'
import type { PictureProps } from './Picture'
import { useRetry } from './useRetry'

/**
 * The pictures that Safari has drawn before. It needs a moment to draw one of them in another place: when the tiles of a
 * list make room for a new one, all of them would blink.
 */
const known = new Set<string>()

/** The browser's own, which takes far less time than one that can do more. */
export function Picture({ address, of = address, fit = 'cover', onError }: PictureProps) {
  const [attempt, fail] = useRetry(address, onError)
  /** What was drawn last. It stays under a known picture, or another one of the same thing, until that can be drawn. */
  const [drawn, setDrawn] = useState({ address, of })
  if (drawn.of !== of && !known.has(address)) setDrawn({ address, of })

  useEffect(() => {
    if (drawn.of === of) return
    // What Safari no longer keeps comes over the line, or not at all: nobody may take the former picture for it.
    const timer = setTimeout(() => setDrawn({ address, of }), 300)
    return () => clearTimeout(timer)
  }, [drawn, address, of])

  const arrive = async ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => {
    if (isSafari) known.add(address)
    if (drawn.address === address) return
    await currentTarget.decode().catch(() => {})
    setDrawn({ address, of })
  }

  const layers = drawn.address !== address ? [drawn.address, address] : [address]
  return (
    <>
      {layers.map((layer) => (
        <img
          key={`${layer} ${attempt}`}
          src={layer}
          alt=""
          // Chromium often left "async" photos grey when they were scrolled into view, until something was pressed.
          decoding={isSafari ? 'async' : 'auto'}
          onLoad={layer === address ? arrive : undefined}
          onError={layer === address ? fail : undefined}
          // A file of somebody else's phone is not here, and the browser's sign for that can come before `onError`.
          style={isOnDevice(layer) ? { ...styles[fit], visibility: 'hidden' } : styles[fit]}
        />
      ))}
    </>
  )
}

const whole: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' }
const styles = { cover: { ...whole, objectFit: 'cover' }, contain: { ...whole, objectFit: 'contain' } } as const
