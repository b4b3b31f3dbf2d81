import type { CSSProperties } from 'react'
import type { SplashPicture as PhoneSplashPicture } from './SplashPicture'

/** The page shows it before any script has arrived. The library's own view for pictures would only make that later. */
export const SplashPicture: typeof PhoneSplashPicture = ({ onLoadEnd }) => (
  <img src="/splash.svg" alt="" decoding="sync" onLoad={onLoadEnd} onError={onLoadEnd} style={picture} />
)

const picture: CSSProperties = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }
