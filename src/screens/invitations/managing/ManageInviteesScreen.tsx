/*
 * Lists the people invited to the current Timeline, those still pending first and those who have
 * joined after them. The lists and a placeholder come from useInvitees, and each group gets its
 * heading only when it has entries. Pressing a row opens InviteeScreen with the entry itself and a
 * status, which tells that screen which of the two shapes it has received.
 */
import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BabyAvatar } from '@/components/art/rounds'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Header } from '@/components/headers/Header'
import { ThinArrow } from '@/components/icons/ThinArrow'
import { useRightToStay } from '@/components/navigation/useRightToStay'
import { useInvitees } from '@/components/people/useInvitees'
import { Text } from '@/components/Text'
import { albm3, albm6, alertDefault, bgDefault, white } from '@/components/tokens'
import { Avatar } from '@/components/widgets/Avatar'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'

/** Everybody who was invited to the current Timeline. */
export function ManageInviteesScreen() {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const navigation = useNavigation()
  // The fallback keeps the type a plain string, so the hook below can be called unconditionally
  // even when no Timeline is selected.
  const timelineId = useCustomSelector((state) => state.timelineId) ?? ''
  // Pending people have no picture, so their avatars are drawn from the name and alternate in
  // colour by position: rows 0 and 2 get albm3, rows 1 and 3 get albm6.
  const { pendingInvitees, acceptedInvitees, placeholder } = useInvitees(timelineId)

  useRightToStay('create_invitee')

  return (
    <ScrollView style={styles.screen} contentContainerStyle={{ paddingBottom: bottom + 30 }}>
      <Header buttonColor={white} outerStyle={styles.header} onPress={navigation.goBack} />
      <Text variant="bold24" role="heading" style={styles.title}>
        {t('ManageInvitees')}
      </Text>
      {placeholder}
      {pendingInvitees.length > 0 && <Heading>{t('PendingInvites')}</Heading>}
      {pendingInvitees.map((info, position) => (
        <Row
          key={info.inviteesUid}
          name={info.inviteeName}
          isPending
          isExpired={!!info.isExpired}
          picture={
            <Avatar user={{ nickname: info.inviteeName }} size={32} oneBackgroundColor={position % 2 ? albm6 : albm3} />
          }
          onPress={() => navigation.navigate('InviteeScreen', { timelineId, info, status: 'pending' })}
        />
      ))}
      {acceptedInvitees.length > 0 && <Heading>{t('Invitees')}</Heading>}
      {acceptedInvitees.map((info) => {
        // The media may be missing from an account; then the drawn BabyAvatar of the same 52
        // points takes its place, and the names stay aligned.
        const picture = info.account.user.media?.file_path
        return (
          <Row
            key={info.uid}
            name={info.inviteeName}
            picture={
              picture ? <Avatar user={{ file_path: picture }} size={52} /> : <BabyAvatar width={52} height={52} />
            }
            onPress={() => navigation.navigate('InviteeScreen', { timelineId, info, status: 'accepted' })}
          />
        )
      })}
    </ScrollView>
  )
}

const Heading = ({ children }: { children: string }) => (
  <Text variant="semiBold16" role="heading" style={styles.heading}>
    {children}
  </Text>
)

/**
 * Joined people pass neither flag, so both default to false. They are separate because a pending
 * invitation need not have expired.
 */
interface RowProps {
  name: string
  picture: ReactNode
  isPending?: boolean
  isExpired?: boolean
  onPress: () => void
}

/**
 * Pending fades the name alone; the picture, the expired label and the arrow keep their full
 * strength.
 */
function Row({ name, picture, isPending = false, isExpired = false, onPress }: RowProps) {
  const { t } = useTranslation()
  return (
    <CustomPressable buttonStyle={styles.row} onPress={onPress}>
      {picture}
      <Text variant="semiBold16" style={[styles.name, isPending && styles.pending]}>
        {name}
      </Text>
      {isExpired && (
        <Text variant="bold14" style={styles.expired}>
          {t('Expired')}
        </Text>
      )}
      <View style={styles.forward}>
        <ThinArrow />
      </View>
    </CustomPressable>
  )
}

/**
 * The negative scaleX in forward mirrors the arrow horizontally, so that the shared icon points
 * onwards instead of back. The flex on name pushes the label and arrow to the far edge.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  header: { backgroundColor: bgDefault },
  title: { marginTop: 10, marginHorizontal: 20 },
  heading: { marginTop: 28, marginBottom: 6, marginHorizontal: 20 },
  row: { flexDirection: 'row', justifyContent: 'flex-start', gap: 12, minHeight: 64, paddingHorizontal: 20 },
  name: { flex: 1 },
  pending: { opacity: 0.3 },
  expired: { color: alertDefault },
  forward: { transform: [{ scaleX: -1 }] },
})
