import { withFallback } from '@/platform/text/fontFallback'

/** The faces of the app's type, by the name under which they are loaded. */
export const FONT_MONTSERRAT = {
  REGULAR: withFallback('Montserrat'),
  MEDIUM: withFallback('MontserratMedium'),
  SEMI_BOLD: withFallback('MontserratSemiBold'),
  BOLD: withFallback('MontserratBold'),
  EXTRA_BOLD: withFallback('MontserratExtraBold'),
  BLACK: withFallback('MontserratBlack'),
  ITALIC: withFallback('MontserratItalic'),
  MEDIUM_ITALIC: withFallback('MontserratMediumItalic'),
  SEMI_BOLD_ITALIC: withFallback('MontserratSemiBoldItalic'),
}
