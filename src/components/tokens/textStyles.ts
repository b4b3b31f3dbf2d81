/*
 * Keeps one table of font family and size pairs and derives the variant names from its keys, so
 * the two can't drift apart.
 */
import { FONT_MONTSERRAT } from './fonts'

const { REGULAR, MEDIUM, SEMI_BOLD, BOLD, EXTRA_BOLD } = FONT_MONTSERRAT
/**
 * Sets neither line height nor colour: whoever spreads an entry adds them where needed, as
 * TooltipContent does.
 */
const style = (fontFamily: string, fontSize: number) => ({ fontFamily, fontSize })

/** The sizes in which the app writes, by weight and points: `<Text variant="semiBold16">`. */
export const textStyles = {
  regular12: style(REGULAR, 12),
  regular14: style(REGULAR, 14),
  medium10: style(MEDIUM, 10),
  medium12: style(MEDIUM, 12),
  medium13: style(MEDIUM, 13),
  medium14: style(MEDIUM, 14),
  medium15: style(MEDIUM, 15),
  medium16: style(MEDIUM, 16),
  semiBold10: style(SEMI_BOLD, 10),
  semiBold12: style(SEMI_BOLD, 12),
  semiBold13: style(SEMI_BOLD, 13),
  semiBold14: style(SEMI_BOLD, 14),
  semiBold15: style(SEMI_BOLD, 15),
  semiBold16: style(SEMI_BOLD, 16),
  semiBold18: style(SEMI_BOLD, 18),
  semiBold20: style(SEMI_BOLD, 20),
  bold12: style(BOLD, 12),
  bold14: style(BOLD, 14),
  bold16: style(BOLD, 16),
  bold18: style(BOLD, 18),
  bold20: style(BOLD, 20),
  bold22: style(BOLD, 22),
  bold24: style(BOLD, 24),
  extraBold16: style(EXTRA_BOLD, 16),
  extraBold20: style(EXTRA_BOLD, 20),
} as const
/**
 * A new key in the table is a valid variant at once, while medium18, which has no entry, is a type
 * error.
 */
export type TextVariant = keyof typeof textStyles
