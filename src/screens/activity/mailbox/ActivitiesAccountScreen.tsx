/*
 * Builds the mailbox: a header, the list of account activities, and the sheets and modals that its
 * entries lead to. One hook supplies the entries and their paging, and its refresh is also handed
 * to the hooks for resent invites and received stickers. Several hooks give back elements next to
 * their actions; these are rendered after the list, and without them the actions would have
 * nothing to show. The entries themselves get their sender and handlers as props.
 */
import { useNavigation } from '@react-navigation/native'
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AnalyticsButtons } from '@/analytics/names'
import { unlessOffline } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { GemPill } from '@/components/headers/GemPill'
import { Header } from '@/components/headers/Header'
import { useScreenView } from '@/components/navigation/useScreenView'
import { usePeople } from '@/components/people/usePeople'
import { useResendInvite } from '@/components/people/useResendInvite'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { bgDefault } from '@/components/tokens'
import { useStableCallback } from '@/components/useStableCallback'
import { CurrentSubjectAvatar } from '@/components/widgets/CurrentSubjectAvatar'
import { NewestFirstList } from '@/components/widgets/NewestFirstList'
import { useTranslation } from '@/localization/translate'
import { RateUsBottomSheet } from '@/screens/account'
import { useNextAchievement } from '@/screens/achievements'
import { saveOwnPicture, useAvatarChange } from '@/screens/avatars'
import { type AccountActivity, useCustomSelector } from '@/store'
import { ActivityAccountItem } from './ActivityAccountItem'
import { useActivityAccountData } from './useActivityAccountData'
import { useOpenRecommendation } from './useOpenRecommendation'
import { useReceivedLove } from './useReceivedLove'

/** The mailbox: what concerns the account, whichever child or pet is on screen. */
export function ActivitiesAccountScreen() {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  // The rest, mailbox, carries the handlers for closing an entry and for reaching the end of the
  // list.
  const { accountActivitiesArr, hasFailed, refreshing, handleRefresh, ...mailbox } = useActivityAccountData()
  // An entry counts as being resent when resending equals its inviteeUid. The check that resending
  // is set matters: an entry without an inviteeUid would otherwise match an undefined one. It is
  // also the list's extraData, since the entries do not change when a resend starts.
  const { resending, resend, wasSentSheet } = useResendInvite(handleRefresh)
  const { openLove, loveModal } = useReceivedLove(handleRefresh)
  const { openRecommendation, recommendationModal } = useOpenRecommendation()
  const personOf = usePeople()
  const { achievementCard, achievementSheet } = useNextAchievement()
  // The rating sheet is part of the screen from the start and takes this ref, through which an
  // entry can bring it up.
  const rating = useRef<BottomSheetRef>(null)
  const openRating = useStableCallback(() => rating.current?.present())
  useScreenView('mail_box')

  // An entry may lack either field; resend then gets an empty string in its place.
  const resendInvite = useStableCallback(({ inviteeUid, subjectName }: AccountActivity) =>
    resend({ inviteeUid: inviteeUid ?? '', subjectName: subjectName ?? '' }),
  )

  // The bottom padding adds the safe area to a fixed 20, so with an inset of 34 the list ends 54
  // above the edge. The message tells a failed load from a mailbox that is merely empty.
  return (
    <View style={styles.screen}>
      <AccountActivitiesHeader />
      <NewestFirstList
        ListHeaderComponent={achievementCard}
        data={accountActivitiesArr}
        extraData={resending}
        keyExtractor={({ activityUid }) => activityUid}
        renderItem={({ item, index }) => (
          <ActivityAccountItem
            item={item}
            index={index}
            sender={personOf(item.publisherUid)}
            isResending={!!resending && resending === item.inviteeUid}
            onResend={resendInvite}
            onCrossPress={mailbox.handleCloseAccountActivity}
            onOpenLove={openLove}
            onRate={openRating}
            onOpenRecommendation={openRecommendation}
          />
        )}
        refreshing={refreshing}
        onRefresh={handleRefresh}
        onEndReached={mailbox.handleOnEndReached}
        onEndReachedThreshold={0.1}
        contentContainerStyle={{ paddingTop: 10, paddingBottom: bottom + 20 }}
        message={hasFailed ? unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain')) : t('emptyActivity')}
      />
      {loveModal}
      {recommendationModal}
      {wasSentSheet}
      {achievementSheet}
      <RateUsBottomSheet refBottomSheet={rating} />
    </View>
  )
}

/**
 * Reads the gems and runs the avatar change by itself, so that a change in either does not render
 * the list again.
 */
function AccountActivitiesHeader() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Counts as 0 as long as the store has no number.
  const gems = useCustomSelector((state) => state.gems ?? 0)
  // Without choose the avatar cannot be pressed. The flow is rendered beside the header, as the
  // steps of the change appear through it.
  const { choose, flow } = useAvatarChange(saveOwnPicture)

  return (
    <>
      <Header
        onPress={navigation.goBack}
        titleAlign="flex-start"
        titleText={
          <View style={styles.title}>
            <CustomPressable aria-label={t('pickerModalAvatarHeaderTitle')} disabled={!choose} onPress={choose}>
              <CurrentSubjectAvatar accountAvatar />
            </CustomPressable>
            <Text role="heading" variant="bold16">
              {t('activityAccountHeaderTitle')}
            </Text>
          </View>
        }
        rightItem={<GemPill gems={gems} button={AnalyticsButtons.MailboxStore} />}
      />
      {flow}
    </>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  title: { flexDirection: 'row', alignItems: 'center', gap: 10 },
})
