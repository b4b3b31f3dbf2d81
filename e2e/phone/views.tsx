/*
 * Stands in for animations and bottom sheets with plain components that change at once. A sheet
 * keeps one flag, which `index` sets at the start and `present` and `dismiss` change, and it
 * renders its children only while the flag is true. `sheets` has the shape of a module whose
 * default is that sheet.
 */
import { Component, Fragment, type PropsWithChildren } from 'react'
import { ScrollView, TextInput } from 'react-native'

/** Views that move on a phone, standing still. */

export class Animation extends Component {
  play() {}
  pause() {}
  resume() {}
  render = () => null
}

interface SheetProps extends PropsWithChildren {
  /** Below 0 it starts closed. */
  index?: number
  onDismiss?: () => void
  onClose?: () => void
}

class Sheet extends Component<SheetProps> {
  /**
   * No `index` counts as -1, which is closed, while 0 is already open.
   */
  state = { isOpen: (this.props.index ?? -1) >= 0 }
  present = () => this.setState({ isOpen: true })
  snapToIndex() {}
  /**
   * The callback runs after the state has changed, so whoever is told finds the sheet closed.
   * `onClose` is called only where there is no `onDismiss`.
   */
  dismiss = () => this.setState({ isOpen: false }, this.props.onDismiss ?? this.props.onClose)
  /**
   * Fields are set from top to bottom, so this has to stay below `dismiss`.
   */
  close = this.dismiss
  render = () => this.state.isOpen && this.props.children
}

export const sheets = {
  __esModule: true,
  default: Sheet,
  BottomSheetModal: Sheet,
  BottomSheetModalProvider: Fragment,
  BottomSheetBackdrop: () => null,
  BottomSheetScrollView: ScrollView,
  BottomSheetTextInput: TextInput,
  useBottomSheetInternal: () => null,
}
