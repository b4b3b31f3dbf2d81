/*
 * Lists the accepted invitees of a Timeline, then the pending ones, and ends with a button for a
 * new invitation. Both lists come from useInvitees, while the nickname and picture of an accepted
 * person are looked up in the store by user id. A press on a row opens InviteeScreen with the
 * status of the list it stands in. Expired invitations can be sent again from their row, for which
 * useResendInvite is handed the reload of the lists.
 */
import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { LineIcon } from '@/components/icons/LineIcon'
import { useInvitees } from '@/components/people/useInvitees'
import { useResendInvite } from '@/components/people/useResendInvite'
import { Text } from '@/components/Text'
import { accentDefault, albm3, albm6, alertDefault, HIT_SLOP } from '@/components/tokens'
import { Avatar } from '@/components/widgets/Avatar'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { type AccountSubject, useCustomSelector } from '@/store'
import { openInvitation } from '@/workflows/openInvitation'

/** Who follows the Timeline, and who has been asked to. */
export function People({ subject }: { subject: AccountSubject }) {
  const { t } = useTranslation()
  const { navigate } = useNavigation()
  const { timelineId } = subject
  // A list without entries loses its heading too, so with nobody invited just the placeholder, if
  // there is one, and the invite button remain.
  const { acceptedInvitees, pendingInvitees, placeholder, reload } = useInvitees(timelineId)
  // May be absent, or lack a person who is in the list; the row then falls back to the name in the
  // invitation.
  const people = useCustomSelector((state) => state.inviteesData)
  // resending is compared with the uid of each expired invitation, so that one row alone swaps its
  // button for the preloader.
  const { resending, resend, wasSentSheet } = useResendInvite(reload)

  const invite = () => openInvitation({ from: 'manage_timeline', timelineId })

  return (
    <View style={styles.people}>
      {placeholder}
      {acceptedInvitees.length > 0 && <Heading>{t('Invitees')}</Heading>}
      {acceptedInvitees.map((info) => {
        // The nickname wins over inviteeName, and an empty nickname is passed over as well. The
        // Avatar gets the whole person when one is known, otherwise an object with just the name.
        const person = people?.[info.account.user.id]
        return (
          <Row
            key={info.uid}
            name={person?.nickname || info.inviteeName}
            picture={<Avatar size={40} user={person ?? { nickname: info.inviteeName }} />}
            onPress={() => navigate('InviteeScreen', { timelineId, info, status: 'accepted' })}
          />
        )
      })}
      {pendingInvitees.length > 0 && <Heading>{t('PendingInvites')}</Heading>}
      {pendingInvitees.map((info, position) => {
        // The uid is renamed because resend takes it as inviteeUid. The position alternates the
        // avatar's background: the first row gets albm3, the second albm6, the third albm3 again.
        const { inviteesUid: inviteeUid, inviteeName, isExpired } = info
        return (
          <Row
            key={inviteeUid}
            name={inviteeName}
            note={isExpired ? t('Expired') : undefined}
            picture={
              <Avatar size={40} user={{ nickname: inviteeName }} oneBackgroundColor={position % 2 ? albm6 : albm3} />
            }
            end={
              isExpired &&
              (resending === inviteeUid ? (
                <View style={styles.resending}>
                  <Preloader showPreloader isConfined />
                </View>
              ) : (
                <CustomPressable
                  title={t('resendInviteButtonTitle')}
                  titleStyle={styles.resend}
                  hitSlop={HIT_SLOP.big}
                  onPress={() => resend({ inviteeUid, subjectName: subject.name })}
                />
              ))
            }
            onPress={() => navigate('InviteeScreen', { timelineId, info, status: 'pending' })}
          />
        )
      })}
      <View style={styles.invite}>
        <SolidButton title={t('inviteSomeoneNew')} func={invite} />
      </View>
      {wasSentSheet}
    </View>
  )
}

const Heading = ({ children }: { children: string }) => (
  <Text variant="bold16" role="heading" style={styles.heading}>
    {children}
  </Text>
)

interface RowProps {
  name: string
  /**
   * An empty note is left out like a missing one.
   */
  note?: string
  picture: ReactNode
  /** In place of the arrow. */
  end?: ReactNode
  onPress: () => void
}

/**
 * What is passed as end stands beside the pressable, not inside it, so a press there does not
 * count as a press on the row. A falsy end, such as the false of an invitation that has not
 * expired, brings the arrow back.
 */
const Row = ({ name, note, picture, end, onPress }: RowProps) => (
  <View style={styles.row}>
    <CustomPressable buttonStyle={styles.person} onPress={onPress}>
      {picture}
      <View style={styles.names}>
        <Text variant="semiBold16">{name}</Text>
        {!!note && (
          <Text variant="semiBold12" style={styles.note}>
            {note}
          </Text>
        )}
      </View>
      {!end && <LineIcon name="forward" size={22} />}
    </CustomPressable>
    {end}
  </View>
)

/**
 * person takes all the width that is left, which keeps the resend button or the preloader at the
 * far edge of the row.
 */
const styles = StyleSheet.create({
  people: { marginTop: 20 },
  heading: { alignSelf: 'flex-start', marginTop: 14, marginBottom: 4, paddingHorizontal: 20 },
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20 },
  person: { flex: 1, flexDirection: 'row', justifyContent: 'flex-start', gap: 12, minHeight: 60 },
  names: { flex: 1, alignItems: 'flex-start', gap: 2 },
  note: { color: alertDefault },
  resend: { fontSize: 14, color: accentDefault },
  resending: { width: 40, height: 40 },
  invite: { alignItems: 'center', marginTop: 24 },
})
