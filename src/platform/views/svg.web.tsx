import { type ComponentType, createElement, type ReactElement } from 'react'
import { StyleSheet, unstable_createElement } from 'react-native'
import type * as phone from './svg'

declare module 'react-native' {
  /** Makes an element of the page that takes its styles and its name as any view does. Only a browser has it. */
  export function unstable_createElement(tag: string, props: object): ReactElement
}

const element =
  <P extends object>(tag: string): ComponentType<P> =>
  (props) =>
    createElement(tag, props)

/** As all other views: else a picture that comes before it would lie over it. */
const styles = StyleSheet.create({ svg: { position: 'relative' } })

export const Svg: typeof phone.Svg = (props) =>
  unstable_createElement('svg', { ...props, style: [styles.svg, props.style] })
export const G: typeof phone.G = element('g')
export const Path: typeof phone.Path = element('path')
export const Circle: typeof phone.Circle = element('circle')
export const Ellipse: typeof phone.Ellipse = element('ellipse')
export const Rect: typeof phone.Rect = element('rect')
export const Image: typeof phone.Image = element('image')
export const Defs: typeof phone.Defs = element('defs')
export const ClipPath: typeof phone.ClipPath = element('clipPath')
export const LinearGradient: typeof phone.LinearGradient = element('linearGradient')
export const Stop: typeof phone.Stop = element('stop')
