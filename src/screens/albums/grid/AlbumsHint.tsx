import type { ComponentProps } from 'react'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Popover } from '@/components/modals/Popover'
import { bgDarkBlured } from '@/components/tokens'
import { TooltipsNamesEnum } from '@/components/tooltips/names'
import { TooltipContent } from '@/components/tooltips/TooltipContent'
import { useTranslation } from '@/localization/translate'

interface AlbumsHintProps {
  /** The tile that it points to. */
  anchor: ComponentProps<typeof Popover>['anchor']
  onClose?: () => void
}

/** Teaches that there is more to an album than a tap. Any tap takes it away. */
export function AlbumsHint({ anchor, onClose = () => {} }: AlbumsHintProps) {
  const { t } = useTranslation()
  const text = t('albumsTooltip')
  return (
    <Popover anchor={anchor} isShown needs={100} veilColor={bgDarkBlured} label={text} onClose={onClose}>
      <CustomPressable pressedOpacity={1} onPress={onClose}>
        <TooltipContent text={text} tooltipName={TooltipsNamesEnum.ALBUMS_LIST} withPanda withNext={false} />
      </CustomPressable>
    </Popover>
  )
}
