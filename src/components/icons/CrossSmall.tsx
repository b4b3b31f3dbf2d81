/*
 * Draws the small form of ThinCross, coloured through `stroke`.
 */
import { memo } from 'react'
import type { SvgProps } from '@/platform/views/svg'
import { ThinCross } from './ThinCross'

/**
 * ThinCross paints its bars in `fill`, so the stroke is handed on under that name. A `fill` from
 * the caller is spread later and wins.
 */
export const CrossSmall = memo(function CrossSmall({ stroke, ...surface }: SvgProps) {
  return <ThinCross small fill={stroke} {...surface} />
})
