/*
 * Turns a menu's configuration into rows ready to draw. rowsOf selects the entries, this hook
 * resolves their texts and icons, and a small set of overrides changes the rows that need special
 * treatment. Deleting normally goes through confirmDelete, so the caller must show the question
 * and run deleteCallback itself.
 */
import type { ReactNode } from 'react'
import type { TextStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { kindOf, useCustomSelector } from '@/store'
import { alertDefault } from '../tokens'
import type { Callback, ItemsConfiguration } from './configuration'
import { rowsOf } from './menuRows'

interface MiniMenuItem {
  /**
   * When undefined, the row is still listed, but TooltipMenuContent draws it dimmed and marks it
   * as disabled.
   */
  onPress?: () => void
  text: string
  icon?: ReactNode
  textStyle?: TextStyle
  showBadge?: boolean
}

/** The rows of a menu. */
export function useMiniMenuData(menu: ItemsConfiguration, confirmDelete: () => void): MiniMenuItem[] {
  const { t } = useTranslation()
  const nameOnScreen = useCustomSelector((state) => state.baby_name)
  // Falls back only for null or undefined; an empty babyName would be used as it is.
  const name = menu.babyName ?? nameOnScreen
  const kind = kindOf(menu.itemType)

  // Spread last over each row, so a key present here wins even when its value is undefined. That
  // is how a disabled copy to the timeline loses its handler: leaving the key out would keep the
  // one from the menu.
  const special: Partial<Record<Callback, Partial<MiniMenuItem>>> = {
    deleteCallback: {
      onPress: menu.isAlbumDelete ? menu.deleteCallback : confirmDelete,
      textStyle: { color: alertDefault },
    },
    filterCallback: { showBadge: menu.isFilterDotVisible },
    ...(menu.copyToTimeLineCallbackDisable && { copyToTimeLineCallback: { onPress: undefined } }),
  }

  return rowsOf(menu).map(({ callback, text, icon }) => ({
    onPress: menu[callback],
    text: t(typeof text === 'function' ? text(menu, kind) : text, { name }),
    icon: typeof icon === 'function' ? icon(menu, kind) : icon,
    ...special[callback],
  }))
}
