/*
 * Shows achievements on two tabs: as cards those that are not claimed yet, as badges all of them.
 * Both lists are drawn from the store, while the screen itself keeps only the yes or no that
 * getAchievements answers. One sheet serves both tabs, and its hook gets the function that plays
 * the confetti. A shrinking first list makes the confetti ready, and that function then shows it
 * at the second tab.
 */
import { useEffect, useMemo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SmallConfettiAnimation } from '@/assets/animations/celebration/smallConfetti'
import { unlessOffline } from '@/bridge/popUps'
import { TAB_SWITCHER_HEIGHT } from '@/components/albums/layoutSizes'
import { ShinePandaWithGems } from '@/components/art/achievements/ShinePandaWithGems'
import { GemsHeader } from '@/components/headers/GemsHeader'
import { Text } from '@/components/Text'
import { bgDefault } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useWhenever } from '@/components/useWhenever'
import { ListMessage } from '@/components/widgets/ListMessage'
import { Preloader } from '@/components/widgets/Preloader'
import { TabPages } from '@/components/widgets/TabPages'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import { RefreshControl } from '@/platform/views/RefreshControl'
import { useCustomSelector } from '@/store'
import { getAchievements } from '@/workflows/updates'
import { AchievementsList } from './AchievementsList'
import { useAchievementSheet } from './useAchievementSheet'
import { useAcknowledgement } from './useAcknowledgement'

/** Everything the family can reach: what is left to do or to claim, and the collection of badges. */
export function AchievementsScreen() {
  const { t } = useTranslation()
  const gems = useCustomSelector((state) => state.gems ?? 0)
  const all = useCustomSelector((state) => state.achievements)
  // Decided by isClaimed, so an achievement that is done stays here until its gems are taken. The
  // array remains the same one until the store has a new list.
  const active = useMemo(() => (all ?? []).filter(({ isClaimed }) => !isClaimed), [all])
  const [page, setPage] = useState(0)
  const [refreshing, run] = useBusy()
  // Undefined until the first load has answered, then true or false. A later refresh keeps the old
  // answer while it runs, so the preloader does not come back.
  const [answer, setAnswer] = useState<boolean>()
  const confetti = useConfetti(active.length)
  const { achievementSheet, ...actions } = useAchievementSheet(confetti.play)
  useAcknowledgement()

  const load = async () => setAnswer(await getAchievements())
  useWhenever([], () => void load())
  // Only a load that has failed is to be tried again. An undefined answer means that the first one
  // is still on its way.
  useRetryOnline(answer === false, load)
  const refresh = () => run(load)
  const refreshControl = () => <RefreshControl refreshing={refreshing} label={t('refresh')} onRefresh={refresh} />

  // Chooses what stands in an empty list: the preloader before the first answer, the given text
  // after a success, an error after a failure. FlashList shows it only when there are no items, so
  // a failed refresh leaves the achievements in view.
  const message = (text: string) => {
    if (answer === undefined)
      return <Preloader showPreloader isConfined grayPreloader containerStyles={styles.loading} />
    return <ListMessage>{answer ? text : unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain'))}</ListMessage>
  }

  return (
    <View style={styles.screen}>
      <GemsHeader headerTitle={t('achievements')} gems={gems} backButton />
      <TabPages
        index={page}
        onChange={setPage}
        height={TAB_SWITCHER_HEIGHT}
        drawsAll
        tabs={[
          {
            title: t('active', { count: active.length }),
            // An empty list can mean two things here. If the store has achievements, all of them
            // are claimed and praise is due, whatever the last answer was. If it has none, message
            // decides.
            page: () => (
              <AchievementsList
                {...actions}
                content={active}
                refreshControl={refreshControl}
                message={all?.length ? <EverythingAchieved /> : message(t('nothingToAchieve'))}
              />
            ),
          },
          {
            title: t('all'),
            page: () => (
              <AchievementsList
                {...actions}
                content={all ?? none}
                onlyImage
                refreshControl={refreshControl}
                message={message(t('nothingToAchieve'))}
              />
            ),
            mark: confetti.isPlaying && (
              <AnimationView
                source={SmallConfettiAnimation}
                loop={false}
                onFinish={confetti.end}
                style={styles.confetti}
              />
            ),
          },
        ]}
      />
      {achievementSheet}
    </View>
  )
}

/**
 * One lasting array, so the list does not get new data on each render while the store has nothing.
 */
const none: never[] = []

function EverythingAchieved() {
  const { t } = useTranslation()
  return (
    <View style={styles.everything}>
      <ShinePandaWithGems width={220} height={209} />
      <Text variant="semiBold16" style={styles.praise}>
        {t('everythingAchieved')}
      </Text>
    </View>
  )
}

/** A claimed achievement has moved to the collection: that is where some confetti shows once the sheet is closed. */
function useConfetti(activeCount: number) {
  const [isPlaying, setIsPlaying] = useState(false)
  // Both refs only remember something between calls. Changing them does not need a new render,
  // unlike isPlaying.
  const hasShrunk = useRef(false)
  const before = useRef(activeCount)

  useEffect(() => {
    // Going from 4 to 3 makes the confetti ready; growing from 3 to 5 does not take that back. The
    // old count may be replaced only after the comparison, or no drop would ever be seen.
    if (activeCount < before.current) hasShrunk.current = true
    before.current = activeCount
  }, [activeCount])

  return {
    isPlaying,
    play() {
      if (hasShrunk.current) setIsPlaying(true)
      // Used up by the call, so the next one plays nothing unless the list has shrunk again.
      hasShrunk.current = false
    },
    // Takes the finished animation off the tab, so the next one is mounted anew.
    end: () => setIsPlaying(false),
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  everything: { alignItems: 'center', marginTop: 60, marginHorizontal: 40, gap: 20 },
  praise: { textAlign: 'center', lineHeight: 22 },
  loading: { position: 'relative', height: 200 },
  confetti: { position: 'absolute', top: -8, left: '50%', marginLeft: -33, width: 55, height: 55 },
})
