import { useTranslation } from '@/localization/translate'
import { permissions } from '@/platform/device/permissions'
import { PERMISSIONS_TYPES, type PermissionType } from '@/store'
import { Warning } from '../icons/Warning'
import { ConfirmModal } from '../modals/ConfirmModal'

/** What is missing, in English in every language. The photo library has a sheet of its own. */
const names: Partial<Record<PermissionType, string>> = {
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
  const type = typePermission && names[typePermission]
  if (!type) return null

  return (
    <ConfirmModal
      stateModal={showModal}
      closeModal={closeModal}
      icon={<Warning />}
      title={t('permissionTitleText', { type })}
      description={t('permissionDescriptionText', { type })}
      buttonTitle={t('permissionOpenSettings')}
      onConfirmPress={() => {
        closeModal()
        permissions.openSettings()
      }}
    />
  )
}
