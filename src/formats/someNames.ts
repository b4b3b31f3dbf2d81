import { t } from '@/localization/translate'

const most = 4

/** Names of files for a message, which a hundred of them would fill. */
export function someNames(names: readonly string[]) {
  if (names.length <= most) return names.join(', ')
  const shown = names.slice(0, most - 1)
  return `${shown.join(', ')} ${t('andMore', { count: names.length - shown.length })}`
}
