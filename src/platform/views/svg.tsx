import type { ComponentType, ReactNode } from 'react'
import * as system from 'react-native-svg'

export type SvgProps = system.SvgProps
type WithContent = { children?: ReactNode }

// The browser draws these itself, so they take what it knows: `transform` as a text, and nothing to press.
export const Svg: ComponentType<SvgProps> = system.Svg
export const G: ComponentType<system.GProps> = system.G
export const Path: ComponentType<system.PathProps> = system.Path
export const Circle: ComponentType<system.CircleProps> = system.Circle
export const Ellipse: ComponentType<system.EllipseProps> = system.Ellipse
export const Rect: ComponentType<system.RectProps> = system.Rect
export const Image: ComponentType<system.ImageProps> = system.Image
export const Defs: ComponentType<WithContent> = system.Defs
export const ClipPath: ComponentType<system.ClipPathProps> = system.ClipPath
export const LinearGradient: ComponentType<system.LinearGradientProps> = system.LinearGradient
export const Stop: ComponentType<system.StopProps> = system.Stop
