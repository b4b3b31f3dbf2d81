/*
 * Shows up to two banners side by side, an invitation and an achievement, and turns the pages on a
 * timer. The state decides which of them exist, and their count governs the rest: none draws
 * nothing, one stands still, two get dots and the timer. The scroll position is the source of the
 * current page, whether a finger or the timer moved it. A press is logged first and then leaves
 * the menu through leaveFor.
 */
import { type ComponentRef, useEffect, useMemo, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AnalyticsButtons } from '@/analytics/names'
import { rootNavigate } from '@/bridge/navigation'
import { AchievementBannerArt, InviteBannerArt } from '@/components/art/timeline/banners'
import { accentDefault, DeviceMetrics, grdAddPhotoButton, grdFog, txtDisabled } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { store, useCustomSelector, WorkflowRunner } from '@/store'
import { openInvitation } from '@/workflows/openInvitation'
import { BannerItem } from './BannerItem'
import { chooseAchievement, placeOfAchievement, showsInviteBanner } from './banners'
import type { LeaveFor } from './useAddContentMenu'

/**
 * Used for the strip, for a page and for the offsets, which must agree: paging stops at multiples
 * of the strip's width.
 */
const BANNER_SIZE = DeviceMetrics.window.width - 36
const shownFor = 3000

/** Invites the family, and to one of the achievements: another one each time the menu is opened. */
export function BannerCarousel({ leaveFor }: { leaveFor: LeaveFor }) {
  const { t } = useTranslation()
  const babyName = useCustomSelector((state) => state.baby_name) ?? ''
  const isInviteShown = useCustomSelector(showsInviteBanner)
  // Subscribed to just as a trigger. The choice reads the whole state from the store, and is made
  // again when this changes or the carousel mounts anew, not on other renders.
  const achievements = useCustomSelector((state) => state.achievements)
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is chosen among these
  const achievement = useMemo(() => chooseAchievement(store.getState()), [achievements])
  // Booleans become 0 or 1, so the sum is 0, 1 or 2.
  const count = Number(isInviteShown) + Number(!!achievement)
  const { pages, page, follow } = usePages(count)

  const invite = () => {
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.TimelineModalOption1 })
    const timelineId = store.getState().timelineId ?? ''
    leaveFor(() => openInvitation({ from: 'popup', button: AnalyticsButtons.Invite, timelineId }))
  }
  // The place is looked up at the press, so it fits the achievements as they are then and not as
  // they were when the banner was drawn.
  const openAchievement = () => {
    if (!achievement) return
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.TimelineModalOption2 })
    const achievementIndex = placeOfAchievement(store.getState(), achievement)
    leaveFor(() => rootNavigate('AchievementsScreen', { achievementIndex }))
  }

  // Comes after the hooks, which have to run in the same order on each render, even with nothing
  // to show.
  if (!count) return null
  return (
    <View style={styles.strip}>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
      >
        {isInviteShown && (
          <View style={styles.page}>
            <BannerItem
              title={t('inviteBannerTitle', { babyName })}
              subTitle={t('inviteBannerSubtitle')}
              buttonTitle={t('Invite')}
              gradientColor={grdAddPhotoButton}
              imageBackground={<InviteBannerArt />}
              handleBannerPress={invite}
            />
          </View>
        )}
        {achievement && (
          <View style={styles.page}>
            <BannerItem
              title={achievement.name}
              subTitle={achievement.description}
              buttonTitle={t('view')}
              gradientColor={grdFog}
              imageBackground={<AchievementBannerArt />}
              rightIcon={achievement.thumbnail}
              handleBannerPress={openAchievement}
            />
          </View>
        )}
      </ScrollView>
      {count > 1 && (
        <View style={styles.dots} aria-hidden>
          {Array.from({ length: count }, (_, at) => (
            <View key={at} style={[styles.dot, at === page && styles.activeDot]} />
          ))}
        </View>
      )}
    </View>
  )
}

/** Turns to the next page by itself, and from the last one back to the first. */
function usePages(count: number) {
  const pages = useRef<ComponentRef<typeof ScrollView>>(null)
  const [page, setPage] = useState(0)

  // The timer starts anew whenever the page changes, so a page reached by hand also gets its full
  // three seconds. With two pages, page 1 leads to (1 + 1) % 2 = 0. The cleanup stops a pending
  // turn when the page changes or the menu goes away.
  useEffect(() => {
    if (count < 2) return
    const next = (page + 1) % count
    const timer = setTimeout(() => pages.current?.scrollTo({ x: next * BANNER_SIZE }), shownFor)
    return () => clearTimeout(timer)
  }, [page, count])

  // The page changes halfway through a turn. With pages 354 wide, an offset of 170 rounds to 0 and
  // one of 200 to 1. Scroll events within the same half set the same number, which leaves the
  // timer alone.
  return { pages, page, follow: (x: number) => setPage(Math.round(x / BANNER_SIZE)) }
}

const styles = StyleSheet.create({
  strip: { width: BANNER_SIZE, alignSelf: 'center' },
  page: { width: BANNER_SIZE },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 8, marginTop: 8 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: txtDisabled },
  activeDot: { backgroundColor: accentDefault },
})
