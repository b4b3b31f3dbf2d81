import { Image as Pictures } from 'expo-image'
import { type ComponentType, type ReactNode, useEffect, useState } from 'react'
import * as system from 'react-native-svg'
import { files } from '../files'

export type SvgProps = system.SvgProps
type WithContent = { children?: ReactNode }

// The browser draws these itself, so they take what it knows: `transform` as a text, and nothing to press.
export const Svg: ComponentType<SvgProps> = system.Svg
export const G: ComponentType<system.GProps> = system.G
export const Path: ComponentType<system.PathProps> = system.Path
export const Circle: ComponentType<system.CircleProps> = system.Circle
export const Ellipse: ComponentType<system.EllipseProps> = system.Ellipse
export const Rect: ComponentType<system.RectProps> = system.Rect
export const Defs: ComponentType<WithContent> = system.Defs
export const ClipPath: ComponentType<system.ClipPathProps> = system.ClipPath
export const LinearGradient: ComponentType<system.LinearGradientProps> = system.LinearGradient
export const Stop: ComponentType<system.StopProps> = system.Stop

/** Where a picture lies on this phone, if it was ever shown here. Else its own address. */
async function keptAddress(address: string) {
  if (files.isOnDevice(address)) return address
  const path = await Pictures.getCachePathAsync(address).catch(() => null)
  return path ? encodeURI(`file://${path}`) : address
}

/**
 * The library would fetch each picture anew, and show none without a connection: it doesn't know where all others are
 * kept.
 */
export const Image: ComponentType<system.ImageProps> = ({ href, ...props }) => {
  const [found, setFound] = useState<{ of: typeof href; address: string }>()

  useEffect(() => {
    if (typeof href !== 'string') return
    let isWanted = true
    keptAddress(href).then((address) => isWanted && setFound({ of: href, address }))
    return () => {
      isWanted = false
    }
  }, [href])

  const source = typeof href === 'string' ? found?.of === href && found.address : href
  return source && <system.Image {...props} href={source} />
}
