/** The palette. A colour written out in a screen is the exception. */
export const txtIcnDefault = '#251934'
export const txtMute = '#9791A0'
/** For small texts that say something: they can be read on white by everybody. */
export const txtQuiet = '#6E6778'
export const txtDisabled = '#C8C4CD'
export const accentDefault = '#A778EC'
export const alertDefault = '#F03D3D'
export const selectorDefault = '#479CFF'
export const bgDefault = '#F8F8F8'
export const btnDefault = '#D6C0D6'
export const btnDisabled = '#EAEAEA'
export const foldersDefault = '#EAE6E3'
export const searchInputBorder = '#EFF0F6'
export const audioTileBg = '#E0D5D9'
export const journalTileBg = '#C2D0D3'
export const measurementTileBg = '#F4E9DF'
export const measurementTileBox = '#F1E3D7'
export const albm1 = '#C1A9E2'
export const albm2 = '#FFC060'
export const albm3 = '#D1C6C4'
export const albm4 = '#D392B9'
export const albm5 = '#EFA79D'
export const albm6 = '#83BBC1'
export const quartz = '#C1A1B4'
export const black = '#000000'
export const white = '#FFFFFF'
export const transparent = '#00000000'
export const black10 = '#0000001A'
export const black20 = '#00000033'
export const black25 = '#00000040'
export const black50 = '#00000080'
export const white20 = '#FFFFFF33'
export const white35 = '#FFFFFF59'
export const white45 = '#FFFFFF75'
export const bluredTooltipBackgroundColor = '#FFFFFF59'
export const bgDarkBlured = '#2E0860CC'
export const cinnabar55 = '#E534348C'

/** Gradients, from their start to their end. */
export const grdFog = ['#F5EEEB', '#E4E2ED'] as const
export const grdSplash = ['#BCA4DD', '#B089E1'] as const
export const grdAddPhotoButton = ['#FFD8B0', '#FACE8C'] as const
export const grdOverlayTL = ['#00000026', '#0000000D', '#00000000'] as const
export const grdTransparentBlack = ['#00000000', '#00000033'] as const
export const grdIndicator = ['#D5E2E5', '#AAC8CB', '#FFECA8', '#FFDBA3', '#FFC58F', '#FF8A8A'] as const
export const grdPremium = ['#8E99FF', '#BA83FF', '#E752EA', '#FFB4AE'] as const

/** The colours of the navigation container. The app looks the same whatever scheme the device is set to. */
export const ThemeColors = {
  MainTheme: {
    dark: false,
    colors: {
      primary: 'rgb(255, 45, 85)',
      background: white,
      card: white,
      text: txtIcnDefault,
      border: 'rgb(199, 199, 204)',
      notification: 'rgb(255, 69, 58)',
    },
  },
}
