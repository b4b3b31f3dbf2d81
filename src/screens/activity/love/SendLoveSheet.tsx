import { type Ref, useImperativeHandle, useRef } from 'react'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { useTranslation } from '@/localization/translate'
import { store, WorkflowRunner } from '@/store'
import { SendLoveList } from './SendLoveList'

export interface SendLoveSheetRef {
  present(): Promise<void>
}

/** Comes up once it is known what can be sent. */
export function SendLoveSheet({ ref }: { ref: Ref<SendLoveSheetRef> }) {
  const { t } = useTranslation()
  const sheet = useRef<BottomSheetRef>(null)

  useImperativeHandle(ref, () => ({
    async present() {
      if (!store.getState().loveAnimations.length) await WorkflowRunner.run(['sendLove', 'getLoveAnimations'], {})
      sheet.current?.present()
    },
  }))

  return (
    <BottomSheet ref={sheet} height="75%" label={t('sendLove')}>
      <SendLoveList onCloseBottomSheet={() => sheet.current?.dismiss()} />
    </BottomSheet>
  )
}
