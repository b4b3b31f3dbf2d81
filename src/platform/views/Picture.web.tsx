import type { CSSProperties } from 'react'
import type { PictureProps } from './Picture'

/** The browser's own, which takes far less time than one that can do more. A new picture never shows the one before. */
export const Picture = ({ address, onError }: PictureProps) => (
  <img key={address} src={address} alt="" decoding="async" onError={onError} style={cover} />
)

const cover: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' }
