/*
 * Edits the account's push notification settings and saves the edits together. `useChanges` holds
 * what is unsaved, which is laid over the stored settings for display, and `useSaving` supplies
 * the back handler, the save button and the dialogs. The reminder frequency is picked on another
 * screen and comes back as a route parameter, which becomes one more unsaved change. Independently
 * of all this, a notice appears while the device denies notifications.
 */
import { type RouteProp, useFocusEffect, useIsFocused, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { checkToken } from '@/api/session/checkToken'
import type { RootParams } from '@/bridge/routes'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { useChanges } from '@/components/forms/useChanges'
import { useSaving } from '@/components/forms/useSaving'
import { Header } from '@/components/headers/Header'
import { LineIcon } from '@/components/icons/LineIcon'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { Text } from '@/components/Text'
import { accentDefault, bgDefault, black10, HIT_SLOP, txtIcnDefault, white } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { CustomSwitcher } from '@/components/widgets/CustomSwitcher'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { useAppState } from '@/platform/app/useAppState'
import { permissions } from '@/platform/device/permissions'
import { type PushNotificationSettings, useCustomSelector, WorkflowRunner } from '@/store'

/**
 * Translation key and settings field of each switch, in the order shown.
 */
const rows = [
  ['Comments', 'on_comments'],
  ['Likes', 'on_likes'],
  ['TimelineUpload', 'on_timeline_upload'],
  ['AlbumUpload', 'on_album_upload'],
] as const

/** What the account is notified of, on all its devices. */
export function NotificationsScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<RootParams, 'Notifications'>>()
  const stored = useCustomSelector((state) => state.pushNotificationSettings)
  const { changes, isChanged, change, clear } = useChanges<PushNotificationSettings>(stored)
  // An edited field shows its new state before it is saved. Until the store has settings this
  // stays falsy, and the preloader takes the place of the card.
  const settings = stored && { ...stored, ...changes }

  // Runs at each focus, so also on the return from the frequency screen. `useCallback` keeps the
  // function the same between renders; a new one would set the effect off again.
  useFocusEffect(useCallback(() => void checkToken(), []))
  useEffect(() => void WorkflowRunner.run(['iap', 'updateMe']), [])
  // Takes the frequency picked on the other screen into the unsaved changes. Without the parameter
  // nothing is changed.
  useWhenever([params], () => {
    if (params?.upload_reminders) change({ upload_reminders: params.upload_reminders })
  })

  const saving = useSaving({
    isChanged,
    async save() {
      // Only the edited fields are sent. If that fails, `clear` is not reached, so the edits stay
      // on the screen and can be saved again.
      if (!(await WorkflowRunner.run(['media', 'updatePushNotificationSettings'], changes))) return false
      clear()
      // Not awaited, so the save counts as done without waiting for this refresh.
      WorkflowRunner.run(['iap', 'updateMe'])
      return true
    },
    leave: () => navigation.navigate('Account'),
  })
  // Takes the same handler as the header's button, so that unsaved edits are treated alike on both
  // ways out.
  useScreenBack(saving.back)

  return (
    <View style={styles.screen}>
      <Header onPress={saving.back} titleText={t('Notifications')} rightItem={saving.saveButton} />
      <ScrollView contentContainerStyle={styles.content}>
        <DeniedNotice />
        {settings ? (
          <View style={styles.card}>
            {rows.map(([title, field]) => (
              <NotificationSwitchRow
                key={field}
                title={t(title)}
                state={settings[field]}
                setState={() => change({ [field]: settings[field] === 1 ? 0 : 1 })}
              />
            ))}
            <CustomPressable
              buttonStyle={styles.row}
              onPress={() =>
                navigation.navigate('NotificationsFrequency', { upload_reminders: settings.upload_reminders })
              }
            >
              <Text variant="semiBold14" style={styles.title}>
                {t('uploadReminders')}
              </Text>
              <Text variant="medium14" style={styles.frequency}>
                {t(settings.upload_reminders)}
              </Text>
              <View>
                <LineIcon name="forward" size={20} />
              </View>
            </CustomPressable>
          </View>
        ) : (
          <View style={styles.loading}>
            <Preloader showPreloader isConfined />
          </View>
        )}
      </ScrollView>
      {saving.dialogs}
    </View>
  )
}

/** Says so when the device itself keeps notifications away, for as long as it does. */
function DeniedNotice() {
  const { t } = useTranslation()
  const isFocused = useIsFocused()
  const appState = useAppState()
  const [isDenied, setIsDenied] = useState(false)

  // Asks again whenever focus or the app's state changes, since the permission may have been
  // altered in the device's settings meanwhile. The notice can then go without the screen being
  // reopened.
  useWhenever([isFocused, appState], () => {
    if (isFocused) permissions.check('notifications').then(({ status }) => setIsDenied(status === 'denied'))
  })

  if (!isDenied) return null
  // Where notifications are not available at all, the text says so and the link to the settings is
  // left out, as it could not help.
  const canBeAllowed = permissions.hasNotifications()
  return (
    <View style={styles.notice}>
      <Text variant="medium14" style={styles.noticeText}>
        {t(canBeAllowed ? 'disabledPushnotifactionsAlertDescription' : 'noNotificationsInBrowser')}
      </Text>
      {canBeAllowed && (
        <CustomPressable
          title={t('permissionOpenSettings')}
          titleStyle={styles.link}
          hitSlop={HIT_SLOP.regular}
          onPress={() => permissions.openSettings()}
        />
      )}
    </View>
  )
}

interface NotificationSwitchRowProps {
  title: string
  /** 1 for on. */
  state: number
  /**
   * Gets no value: the caller works out the new one from the settings, turning 1 into 0 and
   * anything else into 1.
   */
  setState: () => void
}

/**
 * Only a state of exactly 1 shows as on, which agrees with how the caller toggles it.
 */
const NotificationSwitchRow = ({ title, state, setState }: NotificationSwitchRowProps) => (
  <View style={styles.row}>
    <Text variant="semiBold14" style={styles.title}>
      {title}
    </Text>
    <CustomSwitcher isOn={state === 1} label={title} offColor={`${txtIcnDefault}50`} onChange={setState} />
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  content: { gap: 16, padding: 20 },
  card: { paddingHorizontal: 16, borderRadius: 16, backgroundColor: white },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: 10, minHeight: 58 },
  title: { flexShrink: 1, marginEnd: 'auto' },
  frequency: { flexShrink: 1, opacity: 0.5, textAlign: 'right' },
  notice: { alignItems: 'flex-start', gap: 10, padding: 16, borderRadius: 16, borderWidth: 1, borderColor: black10 },
  noticeText: { lineHeight: 20 },
  link: { fontSize: 14, color: accentDefault },
  loading: { height: 200 },
})
