import { type ComponentRef, useLayoutEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import { elementOf } from '../browser/elementOf'
import type { StillDrawingProps } from './StillDrawing'

const drawn = new Map<string, string>()

/** Is drawn once. From then on the browser copies it, which takes it far less time than to put it together again. */
export function StillDrawing({ name, style, children }: StillDrawingProps) {
  const view = useRef<ComponentRef<typeof View>>(null)
  const [copy] = useState(() => drawn.get(name))

  useLayoutEffect(() => {
    const element = elementOf(view.current)
    if (copy) element.innerHTML = copy
    else drawn.set(name, element.innerHTML)
  }, [name, copy])

  return (
    <View ref={view} style={style}>
      {!copy && children}
    </View>
  )
}
