/*
 * Lays out the account's menu in groups of rows. A row either navigates within the app, opens a
 * page of the website, calls back to the screen that owns the sheets and the sharing, or raises a
 * question. Whether the user owns a profile and whether a social account is connected decide which
 * rows appear. Signing out and deleting don't happen here: the row only sets which question is
 * open, and the modal at the end of the list does the rest.
 */
import { useNavigation } from '@react-navigation/native'
import { type PropsWithChildren, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AnalyticsButtons } from '@/analytics/names'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon, type LineIconName } from '@/components/icons/LineIcon'
import { Text } from '@/components/Text'
import { alertDefault, black10 } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { openWebPage } from '@/platform/device/webPage'
import { settings } from '@/platform/settings'
import { useCustomSelector } from '@/store'
import { logTap } from '../logTap'
import { DeleteAccount } from './DeleteAccount'
import { SignOutModal } from './SignOutModal'

interface AccountListProps {
  /** Whether a child or pet is the user's own. */
  isOwner: boolean
  /**
   * These three are handled by the parent, which holds the sheets for profiles and rating and
   * shares its sharing action with the banner.
   */
  openProfiles: () => void
  share: () => void
  rate: () => void
}

/**
 * Returns a handler, so a row can be given its path while rendering and the page opens only on a
 * press. The path begins with a slash, as it is put straight behind the site's address. A page
 * that fails to open is passed over silently; without the catch it would be an unhandled
 * rejection.
 */
const openPage = (path: string) => () => void openWebPage(`${settings.siteUrl}${path}`).catch(() => {})

/** Every way that leads on from the account. */
export function AccountList({ isOwner, openProfiles, share, rate }: AccountListProps) {
  const { t } = useTranslation()
  const { navigate } = useNavigation()
  // With a social account connected, the row for changing the password is left out.
  const isSocialConnected = useCustomSelector((state) => state.isSocialConnected)
  // One value for both modals, so that they can't be open together; undefined means that neither
  // is. Both stay mounted and are told by isShown when it is their turn.
  const [question, setQuestion] = useState<'signOut' | 'delete'>()
  const close = () => setQuestion(undefined)

  // The same row serves owners and newcomers. Only its title differs, and the empty object stands
  // for no route parameters.
  const addProfile = () => {
    logTap(AnalyticsButtons.AddBabyPet)
    navigate('AddBabyPet', {})
  }

  return (
    <View>
      <Group title={t('accountScreen.listSubTitleYourAccount')}>
        {isOwner && <Row icon="people" title={t('accountScreen.listItemManageProfiles')} onPress={openProfiles} />}
        <Row
          icon="invite"
          title={t(isOwner ? 'accountScreen.listItemAddNewProfile' : 'accountScreen.listItemCreateNewProfile')}
          onPress={addProfile}
        />
        <Row icon="person" title={t('PersonalDetails')} onPress={() => navigate('Profile')} />
        {!isSocialConnected && (
          <Row icon="lock" title={t('ChangePassword')} onPress={() => navigate('ChangePassword')} />
        )}
        {isOwner && (
          <Row
            icon="download"
            title={t('accountScreen.listItemDownloadYourContent')}
            onPress={() => navigate('BulkDownload')}
          />
        )}
      </Group>
      <Group title={t('accountScreen.listItemAppSettings')}>
        <Row icon="bell" title={t('Notifications')} onPress={() => navigate('Notifications')} />
        <Row icon="sliders" title={t('Preferences')} onPress={() => navigate('Preferences')} />
      </Group>
      <Group title={t('AboutUs')}>
        <Row icon="heart" title={t('accountOurMission')} onPress={openPage('/about/')} />
        <Row icon="send-love" title={t('accountScreen.listItemAccountShareLabel')} onPress={share} />
        <Row icon="star" title={t('RateBrisvale')} onPress={rate} />
        <Row icon="question" title={`${t('FAQS')} & ${t('Help')}`} onPress={openPage('/FAQ/')} />
        <Row icon="document" title={t('TermsOfService')} onPress={openPage('/terms/')} />
        <Row icon="shield" title={t('PrivacyPolicy')} onPress={openPage('/privacy/')} />
      </Group>
      <Group>
        <Row icon="sign-out" title={t('SignOut')} onPress={() => setQuestion('signOut')} />
      </Group>
      <Group>
        <Row icon="bin" title={t('DeleteAccount')} isAlarming onPress={() => setQuestion('delete')} />
      </Group>
      <SignOutModal isShown={question === 'signOut'} close={close} />
      <DeleteAccount isShown={question === 'delete'} close={close} />
    </View>
  )
}

/**
 * Without a title the heading is left out altogether, as for signing out and deleting, and the
 * group is just a block with its line beneath.
 */
const Group = ({ title, children }: PropsWithChildren<{ title?: string }>) => (
  <View style={styles.group}>
    {!!title && (
      <Text role="heading" variant="bold16" style={styles.title}>
        {title}
      </Text>
    )}
    {children}
  </View>
)

interface RowProps {
  icon: LineIconName
  title: string
  /** For what can't be undone. */
  isAlarming?: boolean
  onPress: () => void
}

/**
 * An alarming row turns its icon and label to the alert colour and loses the arrow, since it opens
 * a question and not another screen.
 */
const Row = ({ icon, title, isAlarming = false, onPress }: RowProps) => (
  <CustomPressable buttonStyle={styles.row} onPress={onPress}>
    <LineIcon name={icon} color={isAlarming ? alertDefault : undefined} />
    <Text variant="semiBold16" style={[styles.label, isAlarming && styles.alarming]}>
      {title}
    </Text>
    {!isAlarming && (
      <View style={styles.forward}>
        <LineIcon name="forward" size={22} />
      </View>
    )}
  </CustomPressable>
)

/**
 * Rows have a least height instead of a fixed one, and labels may shrink, so a long translation
 * can wrap and the row grows with it. The automatic margin pushes the arrow to the far end,
 * whatever the length of the label.
 */
const styles = StyleSheet.create({
  group: { paddingVertical: 8, borderBottomWidth: 1, borderColor: black10 },
  title: { alignSelf: 'flex-start', marginTop: 12, marginBottom: 6 },
  row: { flexDirection: 'row', justifyContent: 'flex-start', gap: 14, minHeight: 50 },
  label: { flexShrink: 1 },
  forward: { marginStart: 'auto' },
  alarming: { color: alertDefault },
})
