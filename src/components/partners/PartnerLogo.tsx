import { Text } from '../Text'
import { FONT_MONTSERRAT } from '../tokens'
import type { Partner } from './codes'

interface PartnerLogoProps {
  partner: Partner | 'Drennix'
  width: number
  height: number
}

export function PartnerLogo({ partner, height }: PartnerLogoProps) {
  return <Text style={{ fontFamily: FONT_MONTSERRAT.BLACK, fontSize: height / 2 }}>{partner}</Text>
}
