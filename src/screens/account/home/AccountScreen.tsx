/*
 * Puts together the account tab: a banner for sharing, a greeting with the storage, ways to the
 * mailbox and the achievements, the menu, and two bottom sheets. Most of what it shows is read
 * from the store, which the workflows started here fill. The sheets are opened through refs, from
 * the menu or, for the profiles, also from a route parameter. Users without a profile of their own
 * get neither greeting nor achievements.
 */
import { type RouteProp, useFocusEffect, useNavigation, useRoute } from '@react-navigation/native'
import { type RefObject, useCallback, useEffect, useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AnalyticsButtons } from '@/analytics/names'
import { rootNavigate } from '@/bridge/navigation'
import type { AccountTabParams } from '@/bridge/routes'
import { AchievementsPicture, MailboxPicture } from '@/components/art/account'
import { useScreenView } from '@/components/navigation/useScreenView'
import { useSetParams } from '@/components/navigation/useSetParams'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { bgDefault, DeviceMetrics } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useShare } from '@/components/useShare'
import { useTranslation } from '@/localization/translate'
import { SwitchTimelineModal } from '@/screens/timelineHeader'
import { isClaimable, type RootState, store, useCustomSelector, WorkflowRunner } from '@/store'
import { loadMailbox } from '@/workflows/account/mailbox'
import { logTap } from '../logTap'
import { RateUsBottomSheet } from '../rateUs/RateUsBottomSheet'
import { AboutApp } from './AboutApp'
import { AccountList } from './AccountList'
import { BannerButton } from './BannerButton'
import { ShareBanner } from './ShareBanner'
import { StorageBar } from './StorageBar'

/**
 * Anyone with at least one account subject counts as an owner; this one test governs the greeting,
 * the achievements and several rows of the menu.
 */
const isOwner = (state: RootState) => state.accountSubjects.length > 0
const newMessages = (state: RootState) => state.accountActivities.filter(({ isSeen }) => !isSeen).length
/**
 * Achievements may be absent from the state, which then counts as 0 and leaves the banner without
 * subtitle and badge.
 */
const toClaim = (state: RootState) => (state.achievements ?? []).filter(isClaimable).length

/** The home of everything that concerns the account, not one Timeline. */
export function AccountScreen() {
  const { t } = useTranslation()
  const owns = useCustomSelector(isOwner)
  const nickname = useCustomSelector((state) => state.nicknameData?.nickname)
  const profiles = useRef<BottomSheetRef>(null)
  const rating = useRef<BottomSheetRef>(null)
  // The banner and the menu row get the same share function, and with it the same busy guard. The
  // tap is logged before the share begins, so it counts however the sharing ends.
  const { handleRefInviteShare } = useShare()
  const [, run] = useBusy()
  useLoads()
  useReturnToProfiles(profiles)

  const share = () =>
    run(async () => {
      logTap(AnalyticsButtons.AccountShare)
      await handleRefInviteShare()
    })

  return (
    <View style={styles.screen}>
      <ShareBanner onPress={share} />
      <ScrollView contentContainerStyle={styles.content}>
        {owns && (
          <View style={styles.greeting}>
            <Text role="heading" variant="bold20" style={styles.hello}>
              {nickname ? t('helloName', { name: nickname }) : `${t('Hello')}!`}
            </Text>
            <StorageBar />
          </View>
        )}
        <MailboxButton />
        {owns && <AchievementsButton />}
        <AccountList
          isOwner={owns}
          openProfiles={() => profiles.current?.present()}
          share={share}
          rate={() => rating.current?.present()}
        />
        <AboutApp />
      </ScrollView>
      <BottomSheet ref={profiles} height={DeviceMetrics.isSmallDevice ? '93%' : '88%'} label={t('profiles')}>
        <ScrollView>
          <SwitchTimelineModal actionOnSelect={openProfile} />
        </ScrollView>
      </BottomSheet>
      <RateUsBottomSheet refBottomSheet={rating} />
    </View>
  )
}

function MailboxButton() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  // At 0 the subtitle is undefined, and the banner then drops its badge too. With 3 unseen of 10
  // activities the count is 3.
  const count = useCustomSelector(newMessages)
  return (
    <BannerButton
      title={t('accountScreen.bannerMailboxTitle')}
      subTitle={count > 0 ? t('accountScreen.bannerMailboxSubTitle', { count }) : undefined}
      picture={<MailboxPicture />}
      color="#E6DAF8"
      onPress={() => navigation.navigate('ActivitiesAccountScreen')}
    />
  )
}

function AchievementsButton() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const count = useCustomSelector(toClaim)
  return (
    <BannerButton
      title={t('accountScreen.bannerAchievementTitle')}
      subTitle={count > 0 ? t('accountScreen.bannerAchievementSubTitle', { count }) : undefined}
      picture={<AchievementsPicture />}
      color="#FFE7C2"
      onPress={() => {
        logTap(AnalyticsButtons.AccountAchievements)
        navigation.navigate('AchievementsScreen')
      }}
    />
  )
}

/**
 * Reads the store when called and not while rendering, so it takes the Timeline that is current at
 * that moment. With none, the id is an empty string.
 */
const openProfile = () =>
  rootNavigate('ManageTimeline', { timelineId: store.getState().timelineId ?? '', prevScreen: 'Account' })

/** What the screen shows arrives when it is made; how full the storage is, each time somebody comes. */
function useLoads() {
  useScreenView('account')
  // The callback must keep its identity, or the effect would run again on every render while
  // focused. "void" drops the promise, because an effect may only return a cleanup function or
  // nothing.
  useFocusEffect(useCallback(() => void WorkflowRunner.run(['iap', 'updateMe']), []))
  useEffect(() => {
    // The mailbox is loaded once the avatars' workflow has ended, whatever its result, so the two
    // never run side by side here.
    WorkflowRunner.run(['media', 'getDefaultAvatars']).then(() => loadMailbox())
  }, [])
}

/** Who comes back from a profile that was chosen here finds the others again. */
function useReturnToProfiles(profiles: RefObject<BottomSheetRef | null>) {
  const { params } = useRoute<RouteProp<AccountTabParams, 'Account'>>()
  const setParams = useSetParams<'Account'>()
  // Missing parameters, as on an ordinary visit, count as not wanted.
  const isWanted = !!params?.openManageTimelines

  useFocusEffect(
    useCallback(() => {
      // Runs on focus, and again if the parameter changes while the screen is focused.
      if (!isWanted) return
      profiles.current?.present()
      // The wish is used up at once. Left at true, it would open the sheet again each time the
      // screen regains focus.
      setParams({ openManageTimelines: false })
    }, [isWanted, profiles, setParams]),
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  content: { gap: 14, paddingHorizontal: 20, paddingTop: 10, paddingBottom: 30 },
  greeting: { gap: 12, marginBottom: 6 },
  hello: { alignSelf: 'flex-start' },
})
