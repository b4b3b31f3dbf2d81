/*
 * Shows one invited person, pending or joined, with their rights, a way to resend a pending
 * invitation and a way to remove them. useInvitee merges the route's snapshot with the lists in
 * the store and gives both kinds of person one common shape, so the screen mostly branches on
 * isPending. The rights are edited through useInviteeRights, and useSaving wraps that editor to
 * supply the header's back action, the save button and the dialogs. Removing somebody, or learning
 * that they are no longer invited, leads back to the previous screen.
 */
import { type RouteProp, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { checkToken } from '@/api/session/checkToken'
import type { RootParams } from '@/bridge/routes'
import { showToast } from '@/bridge/toasts'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { useSaving } from '@/components/forms/useSaving'
import { Header } from '@/components/headers/Header'
import { useRightToStay } from '@/components/navigation/useRightToStay'
import { useResendInvite } from '@/components/people/useResendInvite'
import { Text } from '@/components/Text'
import { alertDefault, bgDefault, HIT_SLOP, white } from '@/components/tokens'
import { Avatar } from '@/components/widgets/Avatar'
import { Preloader } from '@/components/widgets/Preloader'
import { shortDate } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { type AcceptedInvitee, inviteesOn, nameOn, type RootState, useCustomSelector } from '@/store'
import { RemoveInvitee } from './RemoveInvitee'
import { RightsRows } from './RightsRows'
import { useInviteeRights } from './useInviteeRights'

/** One person who was invited to a Timeline, and what they may do there. */
export function InviteeScreen() {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const navigation = useNavigation()
  const { timelineId } = useRoute<RouteProp<RootParams, 'InviteeScreen'>>().params
  const invitee = useInvitee()
  const { isPending, inviteeUid, info, person } = invitee
  const babyName = useCustomSelector(nameOn(timelineId))
  const editor = useInviteeRights(timelineId, inviteeUid, info, () => {
    // The toast is shown only while this screen has focus, so it does not appear over another one.
    // Going back happens either way, as there is nobody left to edit.
    if (navigation.isFocused())
      showToast('extraToast', { text: t('notInvitedAnymore', { inviteeName: person.nickname }) })
    navigation.goBack()
  })
  // The editor's load goes along to the resend hook, which ties resending to the rights shown
  // here.
  const { resending, resend, wasSentSheet } = useResendInvite(editor.load)
  const saving = useSaving(editor)

  useRightToStay('create_invitee', timelineId)
  // Runs on each focus, not just on mount. The empty dependency list keeps the callback stable, so
  // renders in between do not repeat the check.
  useFocusEffect(useCallback(() => void checkToken(), []))

  const sendAgain = () => {
    // Edited rights are put on their way before the invitation is resent, and the screen stays
    // open, so resending does not leave them behind as mere edits.
    if (editor.isChanged) saving.saveAndStay()
    resend({ inviteeUid, subjectName: babyName })
  }

  return (
    <View style={styles.screen}>
      <Header
        onPress={saving.back}
        titleText={t(invitee.isExpired ? 'ExpiredInvite' : isPending ? 'PendingInvite' : 'ManageInvitee')}
        rightItem={saving.saveButton}
      />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + 30 }]}>
        <View style={styles.person}>
          <Avatar user={person} size={50} />
          <Text variant="semiBold16" style={styles.name}>
            {person.nickname}
          </Text>
          {isPending &&
            (resending ? (
              <View style={styles.resending}>
                <Preloader showPreloader isConfined />
              </View>
            ) : (
              <CustomPressable
                title={t('resendInviteButtonTitle')}
                titleStyle={styles.resend}
                hitSlop={HIT_SLOP.middle}
                onPress={sendAgain}
              />
            ))}
        </View>
        <View style={styles.facts}>
          <Fact title={t('InvitedTo').toUpperCase()} text={t('invitedToTimelineText', { babyName })} />
          <Fact title={t(isPending ? 'Sent' : 'Joined')} text={shortDate(invitee.since)}>
            {invitee.isExpired && (
              <Text variant="bold14" style={styles.alert}>
                {t('Expired')}
              </Text>
            )}
          </Fact>
        </View>
        <RightsRows timelineId={timelineId} rights={editor.rights} change={editor.change} />
        <RemoveInvitee
          timelineId={timelineId}
          isPending={isPending}
          inviteeUid={inviteeUid}
          name={person.nickname}
          onRemoved={navigation.goBack}
        />
      </ScrollView>
      {saving.dialogs}
      {wasSentSheet}
    </View>
  )
}

/** What is shown of the person: as it is now, where the lists know more than the one that led here. */
function useInvitee() {
  // The params are a snapshot from the moment of navigation, and they stay the same while the
  // store moves on. They decide which person is meant and serve as a fallback for the details.
  const { params } = useRoute<RouteProp<RootParams, 'InviteeScreen'>>()
  const lists = useCustomSelector(inviteesOn(params.timelineId))
  const known = useCustomSelector((state) => state.inviteesData)

  // Pending entries carry the identifier as inviteesUid and joined ones as uid. Both name the same
  // invitation, which is what allows a pending person to be looked up among the joined below.
  const inviteeUid = params.status === 'pending' ? params.info.inviteesUid : params.info.uid
  const joined = lists?.acceptedInvitees.find(({ uid }) => uid === inviteeUid)
  if (params.status === 'accepted') return whoJoined(joined ?? params.info, known)
  // Somebody may accept while this screen is open. If the route says pending with inviteesUid 'a1'
  // and the accepted list now holds uid 'a1', the person is shown as joined: the resend button
  // goes and the date becomes that of joining.
  if (joined) return whoJoined(joined, known)

  // Reached only for those still pending. The route's entry is used when the lists are not loaded
  // or no longer contain the person.
  const info = lists?.pendingInvitees.find(({ inviteesUid }) => inviteesUid === inviteeUid) ?? params.info
  const person = { nickname: info.inviteeName }
  return { isPending: true, inviteeUid, info, person, since: info.created_at, isExpired: !!info.isExpired }
}

/**
 * The known profiles are keyed by the user's id, not by the invitation's uid. The || also skips
 * empty strings, so a blank nickname falls back to the name given in the invitation, and a blank
 * picture path to the one in the account.
 */
function whoJoined(info: AcceptedInvitee, known: RootState['inviteesData']) {
  const { user } = info.account
  const person = {
    nickname: known?.[user.id]?.nickname || info.inviteeName,
    file_path: known?.[user.id]?.file_path || user.media?.file_path,
  }
  // Must keep the same fields as the pending result in useInvitee, because the screen reads either
  // without asking which it got. An accepted invitation cannot be expired here, hence the
  // constant.
  return { isPending: false, inviteeUid: info.uid, info, person, since: info.confirmed_at, isExpired: false }
}

/**
 * Children stand to the right of the text, which takes up the remaining width; the screen uses
 * that place for the expired label.
 */
const Fact = ({ title, text, children }: { title: string; text: string; children?: React.ReactNode }) => (
  <View style={styles.fact}>
    <View style={styles.factText}>
      <Text variant="semiBold12" style={styles.factTitle}>
        {title}
      </Text>
      <Text variant="medium16">{text}</Text>
    </View>
    {children}
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  content: { paddingHorizontal: 20, paddingTop: 20, gap: 28 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1 },
  resend: { fontSize: 14 },
  resending: { width: 40, height: 40 },
  facts: { gap: 18, padding: 16, borderRadius: 15, backgroundColor: white },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  factText: { flex: 1, gap: 4 },
  factTitle: { letterSpacing: 0.5 },
  alert: { color: alertDefault },
})
