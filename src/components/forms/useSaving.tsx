import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { unlessOffline } from '@/bridge/popUps'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard } from '@/platform/input/keyboard'
import { HeaderSaveButton } from '../headers/HeaderSaveButton'
import { Warning } from '../icons/Warning'
import { ConfirmModal } from '../modals/ConfirmModal'
import { LeaveModal } from '../modals/LeaveModal'
import { useBusy } from '../useBusy'
import { useWhenever } from '../useWhenever'
import { Preloader } from '../widgets/Preloader'
import { useLeaving } from './useLeaving'

/** How long the tick is seen before the screen goes. */
const untilGone = 800

interface Saving {
  isChanged: boolean
  /** Without it, whatever is changed can be saved. */
  canSave?: boolean
  /** Gives whether all is saved, or nothing when it has said itself what is the matter. */
  save: () => Promise<boolean | undefined>
  /** In place of going back. */
  leave?: () => void
}

/**
 * What the screens with a Save button have in common: they save once at a time, show a tick and go, or say that it has
 * failed; and they ask before changes are lost. `dialogs` is to be their last view.
 */
export function useSaving({ isChanged, canSave = isChanged, save, leave }: Saving) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const [isBusy, run] = useBusy()
  const [result, setResult] = useState<'saved' | 'failed'>()
  const [asksToLeave, setAsksToLeave] = useState(false)
  const goAway = leave ?? navigation.goBack
  const hasChanges = isChanged && result !== 'saved'
  /** They lead away without any screen as the source. */
  const news = useLeaving(({ type, source }) => hasChanges && type === 'NAVIGATE' && !source)
  const forgetFailure = () => setResult(undefined)
  const closeQuestion = () => setAsksToLeave(false)

  const submit = () =>
    run(async () => {
      hideKeyboard() // what is typed while the screen waits would go with it
      const isSaved = await save()
      if (isSaved !== undefined) setResult(isSaved ? 'saved' : 'failed')
    })
  const saveAndStay = () =>
    run(async () => {
      if ((await save()) === false) setResult('failed')
    })

  // Whoever changes something while the tick is seen has more to save: the screen stays.
  useWhenever([isChanged], () => {
    if (isChanged && result === 'saved') setResult(undefined)
  })

  const finish = useEffectEvent(() => {
    if (navigation.isFocused()) goAway()
    else setResult(undefined)
  })
  useEffect(() => {
    if (result !== 'saved') return
    const timer = setTimeout(() => finish(), untilGone)
    return () => clearTimeout(timer) // another screen, or the same one for something else, has taken its place
  }, [result])

  return {
    isBusy,
    goAway,
    submit,
    saveAndStay,
    /** For the arrow in the header. */
    back() {
      if (isBusy) return
      if (hasChanges) setAsksToLeave(true)
      else goAway()
    },
    saveButton: (
      <HeaderSaveButton
        title={t('Save')}
        disabled={!canSave || isBusy || result === 'saved'}
        success={result === 'saved'}
        func={submit}
      />
    ),
    dialogs: (
      <>
        <Preloader showPreloader={isBusy} />
        <LeaveModal
          leavesFirst
          stateModal={asksToLeave}
          closeModal={closeQuestion}
          onLeave={() => {
            closeQuestion()
            goAway()
          }}
        />
        <LeaveModal leavesFirst {...news.question} />
        <ConfirmModal
          stateModal={result === 'failed'}
          closeModal={forgetFailure}
          icon={<Warning />}
          title={t('Caution')}
          description={unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain'))}
          buttonTitle={t('ok')}
          onConfirmPress={forgetFailure}
        />
      </>
    ),
  }
}
