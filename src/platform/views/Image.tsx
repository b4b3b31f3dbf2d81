import { Image as ExpoImage, type ImageProps } from 'expo-image'
import { useRetry } from './useRetry'

/** A picture that is asked for again when the connection is back. In lists of thousands `Picture` takes less time. */
export function Image({ onError, ...props }: Omit<ImageProps, 'onError'> & { onError?: () => void }) {
  const [attempt, fail] = useRetry(props.source, onError)
  return <ExpoImage key={attempt} {...props} onError={fail} />
}
