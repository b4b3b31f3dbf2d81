/*
 * Wraps TabHint for the albums' tab and turns the point of the tap, which arrives after the
 * balloon has left, into a tab to open.
 */
import { useNavigation } from '@react-navigation/native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { rootNavigate } from '@/bridge/navigation'
import { DeviceMetrics } from '@/components/tokens'
import { TooltipsNamesEnum } from '@/components/tooltips/names'
import { useTranslation } from '@/localization/translate'
import { shownTabs } from './shownTabs'
import { TabHint, type TapPoint } from './TabHint'

/** Points at the albums. A tap ends the first run, and opens the tab that it meets. */
export function FtueAlbumsTipModal() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { bottom } = useSafeAreaInsets()

  const openTab = ({ pageX, pageY }: TapPoint) => {
    const tabs = shownTabs(navigation)
    // The tabs share the width equally: at 250 of 400 with five tabs, 0.625 * 5 gives index 3, the
    // fourth. A tap at the very right edge gives an index past the end, hence the check for a tab.
    const tab = tabs[Math.floor((pageX / DeviceMetrics.window.width) * tabs.length)]
    if (tab && pageY > DeviceMetrics.window.height - DeviceMetrics.bottomNavHeight - bottom) rootNavigate(tab)
  }

  return (
    <TabHint
      tab="BrisvaleTab"
      tooltipName={TooltipsNamesEnum.FTUE_ALBUMS_NAVIGAION}
      pointerAt={97.5}
      text={t('FTUETooltipAlbumsNavigation')}
      onEnd={openTab}
    />
  )
}
