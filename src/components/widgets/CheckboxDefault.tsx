import { memo } from 'react'
import { CheckboxCheckedIcon, CheckboxUncheckedIcon } from '../icons/checkboxes'

/** The box at the end of a row. The row around it is what can be pressed. */
export const CheckboxDefault = memo(function CheckboxDefault({ isChecked }: { isChecked: boolean }) {
  return isChecked ? <CheckboxCheckedIcon /> : <CheckboxUncheckedIcon />
})
