/*
 * Joins a mini menu to what its entries open: the invitation, the filter sheet and a sheet for the
 * followed subject. Store selectors decide which entries get a callback and whether the filter dot
 * shows. The filter sheet can be opened from elsewhere too, as its opener is registered through
 * offerFilters while the menu is mounted.
 */
import { useEffect, useRef, useState } from 'react'
import { AnalyticsButtons } from '@/analytics/names'
import { ahead, later } from '@/components/loading/later'
import { missingSheet } from '@/components/loading/missingSheet'
import { MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { useMiniMenu } from '@/components/miniMenu/useMiniMenu'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { useTranslation } from '@/localization/translate'
import {
  type FollowedSubject,
  followedOnScreen,
  may,
  ownsTimeline,
  shownPlace,
  store,
  useCustomSelector,
} from '@/store'
import { openInvitation } from '@/workflows/openInvitation'
import { offerFilters } from './eventEmitterTimeLineHeader'
import { FilterModal } from './filter/FilterModal'

const SendLoveSheet = later(
  ahead(() => import('@/screens/activity')),
  'SendLoveSheet',
  null,
  missingSheet(({ onDismiss }) => ({ isShown: true, onDismiss })),
)

/** What can be done with the Timeline on screen. */
export function TimelineMenu() {
  const { t } = useTranslation()
  const { menu, afterClosing } = useMiniMenu()
  const filters = useRef<BottomSheetRef>(null)
  // Doubles as the switch of SendLoveSheet: a subject mounts it, undefined takes it away. It is
  // read from the store when the entry is used, not at render, and then stays the same even if
  // another Timeline comes on screen.
  const [loved, setLoved] = useState<FollowedSubject>()
  const isOwn = useCustomSelector(ownsTimeline())
  const isFiltered = useCustomSelector((state) => !!state.filterTimeline)
  // Serves as the key of FilterModal, so another place mounts it anew and drops what it held in
  // its own state.
  const place = useCustomSelector(shownPlace)
  const mayInvite = useCustomSelector(may('create_invitee'))
  // What offerFilters returns becomes the cleanup of the effect, so the opener is withdrawn when
  // the menu unmounts.
  useEffect(() => offerFilters(() => filters.current?.present()), [])

  const invite = () => openInvitation({ from: 'timeline', button: AnalyticsButtons.Invite })

  return (
    <>
      <MiniMenuButton
        {...menu}
        subject={t('Timeline')}
        itemsConfiguration={{
          typeOfEnterExitAnimation: MiniMenuAnimations.RIGHT_CORNER,
          isFilterDotVisible: isFiltered,
          inviteCallback: mayInvite ? afterClosing(invite) : undefined,
          sendLoveCallback: isOwn ? undefined : afterClosing(() => setLoved(followedOnScreen(store.getState()))),
          filterCallback: afterClosing(() => filters.current?.present()),
        }}
      />
      <BottomSheet ref={filters} height="65%" label={t('FilterTimelineBy')}>
        <FilterModal key={place} closeModal={() => filters.current?.dismiss()} />
      </BottomSheet>
      {loved && <SendLoveSheet to={loved} onDismiss={() => setLoved(undefined)} />}
    </>
  )
}
