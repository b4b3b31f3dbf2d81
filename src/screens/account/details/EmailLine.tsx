/*
 * Shows the account's address and a mark that tells whether it is confirmed, with a way to request
 * another mail. Both facts come from the store, while Confirmation holds a single notice that
 * decides which balloon or dialog is open. That notice is set by a press on the mark, by a change
 * of the flag in the store, by the route's isLinkGood and by the outcome of sending a mail.
 */
import { type RouteProp, useRoute } from '@react-navigation/native'
import { type ComponentRef, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { emailNotSentPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { PandaArt } from '@/components/art/PandaArt'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Icon } from '@/components/icons/Icon'
import { AlertMark } from '@/components/icons/marks/AlertMark'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { Popover } from '@/components/modals/Popover'
import { useSetParams } from '@/components/navigation/useSetParams'
import { Text } from '@/components/Text'
import { albm6, black10, HIT_SLOP, textStyles, txtIcnDefault, txtQuiet, white } from '@/components/tokens'
import { TooltipsNamesEnum } from '@/components/tooltips/names'
import { TooltipContent } from '@/components/tooltips/TooltipContent'
import { useBusy } from '@/components/useBusy'
import { useWhenever } from '@/components/useWhenever'
import { useTranslation } from '@/localization/translate'
import { useAppState } from '@/platform/app/useAppState'
import { store, useCustomSelector, WorkflowRunner } from '@/store'
import { refreshEmailState } from '@/workflows/account/emailState'

/** The address, whether its owner has confirmed it, and the way to a new mail for that. */
export function EmailLine({ editEmail }: { editEmail: () => void }) {
  const { t } = useTranslation()
  const email = useCustomSelector((state) => state.email)
  // While this is set the address cannot be pressed, so editEmail is not reached from here.
  const isSocialConnected = useCustomSelector((state) => state.isSocialConnected)
  // The address turns transparent whenever the app is not active, as in the app switcher of iOS.
  // Opacity keeps its place in the layout, so nothing jumps on return.
  const { state: appState } = useAppState()

  return (
    <>
      <View style={styles.address}>
        <Text variant="semiBold12" style={styles.label}>
          {t('Email').toUpperCase()}
        </Text>
        <CustomPressable
          disabled={isSocialConnected}
          hitSlop={HIT_SLOP.regular}
          buttonStyle={styles.email}
          onPress={editEmail}
        >
          <Text variant="semiBold14" numberOfLines={1} style={appState !== 'active' && styles.hidden}>
            {email}
          </Text>
        </CustomPressable>
      </View>
      <Confirmation />
    </>
  )
}

function Confirmation() {
  const { t } = useTranslation()
  const { params } = useRoute<RouteProp<RootParams, 'Profile'>>()
  const setParams = useSetParams<'Profile'>()
  const isConfirmed = useCustomSelector((state) => state.isEmailConfirmed)
  // Starts with the present value, so opening the screen with a confirmed address shows no
  // balloon; a later change does.
  const [wasConfirmed, setWasConfirmed] = useState(isConfirmed)
  const [notice, setNotice] = useState<'confirmed' | 'unconfirmed' | 'sent'>()
  const [isBusy, run] = useBusy()
  // The balloon is placed by this view. It has collapsable off because Android may otherwise
  // flatten a plain view away, and then there would be nothing to measure.
  const mark = useRef<ComponentRef<typeof View>>(null)
  const close = () => setNotice(undefined)

  // Setting state while rendering makes React render again at once, and wasConfirmed then matches,
  // so this cannot loop. From false to true the balloon replaces an open dialog; from true to
  // false whatever is open closes.
  if (isConfirmed !== wasConfirmed) {
    setWasConfirmed(isConfirmed)
    setNotice(isConfirmed ? 'confirmed' : undefined)
  }

  useWhenever([params?.isLinkGood], () => {
    const isLinkGood = params?.isLinkGood
    // Covers a visit without a link as well as the time after the parameter has been cleared
    // below.
    if (isLinkGood === undefined) return
    // Reads the store after the refresh, because isConfirmed here is from an earlier render. A bad
    // link says nothing if the address turns out to be confirmed. A good one needs no notice here,
    // since the change of the flag opens the balloon.
    refreshEmailState().then(() => !isLinkGood && !store.getState().isEmailConfirmed && setNotice('unconfirmed'))
    // Cleared so that a second link with the same result counts as a change again.
    setParams({ isLinkGood: undefined })
  })

  const sendMail = () =>
    run(async () => {
      const isSent = await WorkflowRunner.run(['media', 'sendMeVerificationLink'])
      // Either way the dialog that asked for the mail goes: success swaps it for the next one, and
      // failure closes it before the pop-up comes.
      setNotice(isSent ? 'sent' : undefined)
      if (!isSent) emailNotSentPopUp()
    })

  return (
    <View ref={mark} collapsable={false}>
      <CustomPressable
        aria-label={isConfirmed ? t('YourEmailHasBeenVerifiedThankYou').replace(/#+/g, '') : t('PleaseverifyYourEmail')}
        hitSlop={HIT_SLOP.middle}
        onPress={() => setNotice(isConfirmed ? 'confirmed' : 'unconfirmed')}
      >
        {isConfirmed ? (
          <View style={styles.badge}>
            <Icon name="checkmark" fill={white} stroke={white} />
          </View>
        ) : (
          <AlertMark />
        )}
      </CustomPressable>
      <Popover
        anchor={mark}
        isShown={notice === 'confirmed'}
        needs={120}
        veilColor={black10}
        style={styles.balloon}
        onClose={close}
      >
        <CustomPressable pressedOpacity={1} onPress={close}>
          <TooltipContent
            text={t('YourEmailHasBeenVerifiedThankYou')}
            tooltipName={TooltipsNamesEnum.PERSONAL_DETAILS}
            textStyles={styles.tooltip}
          />
        </CustomPressable>
      </Popover>
      <ConfirmModal
        stateModal={notice === 'unconfirmed'}
        closeModal={close}
        icon={<PandaArt />}
        title={t('PleaseverifyYourEmail')}
        description={t('CheckYourInbox')}
        buttonTitle={t('SendNewEmail')}
        disableButton={isBusy}
        onConfirmPress={sendMail}
      />
      <ConfirmModal
        stateModal={notice === 'sent'}
        closeModal={close}
        icon={<PandaArt mood="joyful" />}
        title={t('EmailSent')}
        description={t('PleaseCheckYourInbox')}
        buttonTitle={t('gotItWithExclamationMark')}
        onConfirmPress={() => {
          // The mail may have been answered by now. If the refresh finds the address confirmed,
          // the comparison during rendering opens the balloon after this dialog has closed.
          refreshEmailState()
          close()
        }}
      />
    </View>
  )
}

/**
 * The badge is a circle, as its radius of 12 is half of its side of 24. The maxWidth on email
 * keeps a long address within its column, where the text is cut to one line.
 */
const styles = StyleSheet.create({
  address: { flex: 1, alignItems: 'flex-start', gap: 4, paddingVertical: 12 },
  label: { letterSpacing: 0.5, color: txtQuiet },
  email: { maxWidth: '100%' },
  hidden: { opacity: 0 },
  balloon: { paddingEnd: 30 },
  tooltip: { ...textStyles.semiBold14, lineHeight: 20, color: txtIcnDefault },
  badge: {
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: albm6,
  },
})
