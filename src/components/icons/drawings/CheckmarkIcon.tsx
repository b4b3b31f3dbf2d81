/*
 * Draws a tick on LineDrawing.
 */
import { Path, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from '../LineDrawing'

/**
 * Only `stroke` is used; without it LineDrawing falls back on ink.
 */
export function CheckmarkIcon({ stroke }: SvgProps) {
  return (
    <LineDrawing stroke={stroke}>
      <Path d="m7 14.5 4.75 4.75L21 9.5" />
    </LineDrawing>
  )
}
