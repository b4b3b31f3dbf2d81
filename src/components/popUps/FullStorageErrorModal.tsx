/*
 * Shows one of three messages about full storage, depending on the kind of notice that is derived
 * from the store and `additionalData`. An owner reads the limit in gigabytes, an invitee gets a
 * button to a profile, and the remaining kind lists names. The notice is worked out once, on the
 * first render. However the dialog ends, the same `close` runs.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { type PopUpItem, StateHelper, store } from '@/store'
import { openProfile } from '@/workflows/openContent'
import { HeartArt } from '../art/HeartArt'
import { Warning } from '../icons/Warning'
import { ConfirmModal } from '../modals/ConfirmModal'
import { dismissAllSheets } from '../sheets/openSheets'
import { Text } from '../Text'
import { fullStorageNotice } from './fullStorage'

interface FullStorageErrorModalProps {
  isFullstorage: boolean
  closeModal: () => void
  additionalData?: NonNullable<PopUpItem['info']>['additionalData']
}

export function FullStorageErrorModal({ isFullstorage, closeModal, additionalData }: FullStorageErrorModalProps) {
  const { t } = useTranslation()
  // It says the same for as long as it is open, whatever a sync brings.
  const [notice] = useState(() => fullStorageNotice(store.getState(), additionalData))

  // Besides telling the parent, this resets `timelinesWithFullStorage` in the store. `closeModal`
  // alone would leave that field as it was.
  const close = () => {
    closeModal()
    StateHelper.setIn(['timelinesWithFullStorage'], null)
  }
  // Both dialogs below get the wrapped `close`, never the bare `closeModal`.
  const shared = { stateModal: isFullstorage, closeModal: close }

  // Returning here also narrows the type of `notice`, so that below only an invitee has
  // `timelineId` and only the other kind has `names`.
  if (notice.kind === 'owner') {
    return (
      <ConfirmModal
        {...shared}
        icon={<Warning />}
        title={t('subscriptionIssueModalFullStorageTitle')}
        description={t('subscriptionIssueModalFullStorageDescription', { premiumStorageLimit: notice.gigabytes })}
        hideButton
      />
    )
  }

  const isInvitee = notice.kind === 'invitee'
  return (
    <ConfirmModal
      {...shared}
      icon={<HeartArt oneEye={!isInvitee} />}
      title={t('alertModalStorageLimitTitle_ivitee')}
      description={t(isInvitee ? 'alertModalStorageLimitText_ivitee' : 'alertModalStorageLimitText_multi')}
      confirmInput={
        !isInvitee && (
          <Text variant="semiBold14" style={styles.names}>
            {notice.names.join('\n')}
          </Text>
        )
      }
      hideButton={!isInvitee}
      buttonTitle={t('alertModalStorageLimitButtonText_ivitee')}
      onConfirmPress={() => {
        // The dialog and the open sheets go before the profile opens. The button is hidden for the
        // other kind, and the check also lets the compiler accept `timelineId`.
        close()
        dismissAllSheets()
        if (isInvitee) openProfile(notice.timelineId)
      }}
    />
  )
}

const styles = StyleSheet.create({
  names: { marginTop: 10, lineHeight: 20, textAlign: 'center' },
})
