import { TooltipsNamesEnum } from '@/components/tooltips/names'
import { useTranslation } from '@/localization/translate'
import { TabHint } from './TabHint'

/** Shows the partner's guests where their hunt begins. A tap ends the first run. */
export function FtueClosingTooltipModal() {
  const { t } = useTranslation()
  return (
    <TabHint
      tab="StudioTab"
      tooltipName={TooltipsNamesEnum.FTUE_PAVRIN_NAVIGAION}
      pointerAt={171.5}
      text={t('FTUETooltipPavrinNavigation')}
    />
  )
}
