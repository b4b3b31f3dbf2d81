/*
 * Shows a warning that the camera or the microphone is not allowed, with a button to the device's
 * settings. The kind of permission comes in `additionalData`, and one that the table does not name
 * draws nothing.
 */
import { useTranslation } from '@/localization/translate'
import { permissions } from '@/platform/device/permissions'
import { PERMISSIONS_TYPES, type PermissionType } from '@/store'
import { Warning } from '../icons/Warning'
import { ConfirmModal } from '../modals/ConfirmModal'

/** What is missing. The photo library has a sheet of its own. */
const names: Partial<Record<PermissionType, 'camera' | 'audio'>> = {
  [PERMISSIONS_TYPES.CAMERA_PERMISSION]: 'camera',
  [PERMISSIONS_TYPES.AUDIO_PERMISSION]: 'audio',
}

interface PermissionModalProps {
  showModal: boolean
  closeModal: () => void
  additionalData?: { typePermission?: PermissionType }
}

/** Leads who has refused the camera or the microphone to the device's settings. */
export function PermissionModal({ showModal, closeModal, additionalData }: PermissionModalProps) {
  const { t } = useTranslation()
  const { typePermission } = additionalData ?? {}
  const name = typePermission && names[typePermission]
  if (!name) return null
  // The word for the missing permission, chosen by `context`. It is put into both the title and
  // the description.
  const type = t('permissionType', { context: name })

  return (
    <ConfirmModal
      stateModal={showModal}
      closeModal={closeModal}
      icon={<Warning />}
      title={t('permissionTitleText', { type })}
      description={t('permissionDescriptionText', { type })}
      buttonTitle={t('permissionOpenSettings')}
      onConfirmPress={() => {
        // The dialog is closed before the settings open, so the request to close does not depend
        // on what opening them does.
        closeModal()
        permissions.openSettings()
      }}
    />
  )
}
