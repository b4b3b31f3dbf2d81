/*
 * Draws what a receiver sees when an invitation leads nowhere for now: its link has expired, it
 * was refused, or it could not be read. The three notices fill one shared layout with a picture,
 * words and buttons, and keep no invitation themselves. Their buttons call into the acceptance
 * module, which looks up the current step in its own store, so a press acts on the step that is
 * current then.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { unlessOffline } from '@/bridge/popUps'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Icon } from '@/components/icons/Icon'
import { Text } from '@/components/Text'
import { DeviceMetrics, transparent, txtMute } from '@/components/tokens'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'
import { goOn, leave, readAgain } from './acceptance'

/** The link may have been the way in for somebody who follows the child already, and has signed out. */
export function Expired() {
  const { t } = useTranslation()
  const authorized = useCustomSelector((state) => state.authorized)
  // `leave` is not awaited, but it clears the step before its first await, so the notice's step is
  // gone before the login screen is asked for. A visitor isn't authorized, so `leave` won't
  // navigate to `AddBabyPet` as well.
  const logIn = () => {
    leave()
    rootNavigate('Login')
  }
  return (
    <Notice
      picture={<Icon name="toaster-broken" />}
      title={t('linkIsExpiredErrorMessageTitle')}
      text={t('linkIsExpiredErrorMessageDescription')}
    >
      <SolidButton title={t('gotIt')} func={leave} />
      {!authorized && <SolidButton title={t('logIn')} color={transparent} func={logIn} />}
    </Notice>
  )
}

export function Refused({ text }: { text: string }) {
  const { t } = useTranslation()
  return (
    <Notice picture={<SadHeart />} title={text}>
      <SolidButton title={t('ok')} func={leave} />
    </Notice>
  )
}

/** Nothing is known of the invitation yet. It is not lost. */
export function Unread({ isBusy }: { isBusy: boolean }) {
  const { t } = useTranslation()
  // Chosen once, on mount: the words don't change under the reader's eyes when the connection
  // comes or goes.
  const [text] = useState(() => unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain')))
  // Unlike the button's `goOn`, `readAgain` doesn't set the busy flag, so both buttons stay usable
  // meanwhile. If the step changes before the answer arrives, `read` drops that answer.
  useRetryOnline(!isBusy, readAgain)
  return (
    <Notice picture={<SadHeart />} title={text}>
      <SolidButton title={t('Retry')} disabled={isBusy} func={goOn} />
      <SolidButton title={t('inviteCancel')} color={transparent} colorTitle={txtMute} disabled={isBusy} func={leave} />
    </Notice>
  )
}

const half = DeviceMetrics.window.width / 2
const SadHeart = () => <Icon name="heart-bite-sad" width={half} height={half} />

interface NoticeProps {
  picture: ReactNode
  title: string
  /**
   * Left out or empty, it adds no second line.
   */
  text?: string
  children: ReactNode
}

const Notice = ({ picture, title, text, children }: NoticeProps) => (
  <View style={styles.notice}>
    {picture}
    <Text variant="bold20" role="heading" style={styles.text}>
      {title}
    </Text>
    {!!text && (
      <Text variant="medium16" style={styles.text}>
        {text}
      </Text>
    )}
    <View style={styles.buttons}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: 14, paddingTop: 30, paddingHorizontal: 25 },
  text: { lineHeight: 24, textAlign: 'center' },
  buttons: { marginTop: 14 },
})
