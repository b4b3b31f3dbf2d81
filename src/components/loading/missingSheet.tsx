import { useTranslation } from '@/localization/translate'
import { BottomSheet, type BottomSheetProps } from '../sheets/BottomSheet'
import { MissingPart } from './MissingPart'

/**
 * In place of what would have come up over the screen, shown by the same properties: nobody hears of it before they ask
 * for that.
 */
export const missingSheet = <Props,>(
  shownBy: (props: Props) => Pick<BottomSheetProps, 'ref' | 'isShown' | 'onDismiss'>,
) =>
  function MissingSheet(props: Props) {
    const { t } = useTranslation()
    return (
      <BottomSheet label={t('OopsSomethingWentWrongPleaseTryAgain')} {...shownBy(props)}>
        <MissingPart />
      </BottomSheet>
    )
  }
