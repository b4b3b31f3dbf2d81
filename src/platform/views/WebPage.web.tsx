import { type CSSProperties, useEffect, useEffectEvent, useRef } from 'react'
import type { WebPageProps } from './WebPage'

export function WebPage({ address, title, onMessage, onLoadEnd }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const hear = useEffectEvent(({ source, origin, data }: MessageEvent) => {
    const isFromPage = source === frame.current?.contentWindow && origin === new URL(address).origin
    if (isFromPage && typeof data === 'string') onMessage(data)
  })

  useEffect(() => {
    const listener = (event: MessageEvent) => hear(event)
    addEventListener('message', listener)
    return () => removeEventListener('message', listener)
  }, [])

  return <iframe ref={frame} src={address} title={title} style={fill} onLoad={onLoadEnd} />
}

const fill: CSSProperties = { flex: 1, width: '100%', border: 0 }
