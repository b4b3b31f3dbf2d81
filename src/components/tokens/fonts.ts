/** The faces of the app's type, by the name under which they are loaded. */
export const FONT_MONTSERRAT = {
  REGULAR: 'Montserrat',
  MEDIUM: 'MontserratMedium',
  SEMI_BOLD: 'MontserratSemiBold',
  BOLD: 'MontserratBold',
  EXTRA_BOLD: 'MontserratExtraBold',
  BLACK: 'MontserratBlack',
  ITALIC: 'MontserratItalic',
  MEDIUM_ITALIC: 'MontserratMediumItalic',
  SEMI_BOLD_ITALIC: 'MontserratSemiBoldItalic',
} as const
