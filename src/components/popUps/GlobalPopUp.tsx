import { useLayoutEffect, useState } from 'react'
import { dequeuePopUp, togglePauseQueue } from '@/bridge/popUpQueue'
import { useWhenever } from '@/components/useWhenever'
import { showNotificationNativeAlert } from '@/deviceAccess/notifications'
import { ERROR_MESSAGE, type PopUpItem, QueueVariant, store, useCustomSelector, WorkflowRunner } from '@/store'
import { PandaArt } from '../art/PandaArt'
import { ConfirmModal } from '../modals/ConfirmModal'
import { BottomSheetPermissionsImagesDontAllow } from './BottomSheetPermissionsImagesDontAllow'
import { FullStorageErrorModal } from './FullStorageErrorModal'
import { PermissionBottomSheet, PermissionBottomSheetType } from './PermissionBottomSheet'
import { PermissionModal } from './PermissionModal'
import { SuccessModal } from './SuccessModal'

/** Draws the first message of the queue, unless it is paused or the app has to be updated first. */
export function GlobalPopUp() {
  const popUpQueue = useCustomSelector((state) => state.popUpQueue)
  const isOutdated = useCustomSelector((state) => state.apiVersion === null)
  const [item, setItem] = useState<PopUpItem | null>(null)

  // Whoever paused the queue before the app was closed is gone and will not resume it. Who pauses it now, does so later.
  useLayoutEffect(() => togglePauseQueue(false), [])
  useLayoutEffect(forgetOffline, [])

  useWhenever([popUpQueue], () => {
    WorkflowRunner.run(['popUpQueue', 'peekPopUp']).then(setItem)
  })

  if (!item || popUpQueue.paused || isOutdated) return null
  return <Shown key={item.index} item={item} close={() => dequeuePopUp(item.index)} />
}

/** Whoever was offline when the app was closed may not be any more. The next request finds out. */
function forgetOffline() {
  for (const { index, info } of store.getState().popUpQueue.queue) {
    if (info?.typeOfError === ERROR_MESSAGE.NETWORK_FAILED) dequeuePopUp(index)
  }
}

function Shown({ item, close }: { item: PopUpItem; close: () => void }) {
  const { title, content, additionalData } = item.info ?? {}
  const notice = {
    stateModal: true,
    closeModal: close,
    title,
    description: content,
    hideButton: true,
  }

  switch (item.priority) {
    case QueueVariant.WARNING_MODAL:
      return <ConfirmModal {...notice} icon={<PandaArt shockPanda />} />
    case QueueVariant.SUCCESS_MODAL:
      return <SuccessModal {...notice} icon={<PandaArt mood="joyful" />} />
    case QueueVariant.FULL_STORAGE_ERROR_MODAL:
      return <FullStorageErrorModal isFullstorage closeModal={close} additionalData={additionalData} />
    case QueueVariant.PERMISSION_MODAL:
      return <PermissionModal showModal closeModal={close} additionalData={additionalData} />
    case QueueVariant.PERMISSION_BS_IMAGES_NOT_ALLOW:
      return <BottomSheetPermissionsImagesDontAllow showBottomSheet closeModal={close} />
    case QueueVariant.PERMISSION_BS_NOTIFICATION:
      return (
        <PermissionBottomSheet
          type={PermissionBottomSheetType.NOTIFICATION_PERMISSION}
          showBottomSheet
          onDismiss={close}
          firstBtnFunc={showNotificationNativeAlert}
        />
      )
    case QueueVariant.INVITE_WARING_MODAL:
      return null // `InviteWarningModal` shows it
    default:
      item.priority satisfies never
      return null // a former version of the app has left it
  }
}
