import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'

/** Where sheets are drawn: above every screen inside it. */
export const SheetHost = BottomSheetModalProvider
