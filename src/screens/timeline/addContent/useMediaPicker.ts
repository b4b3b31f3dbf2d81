/*
 * Takes a press to the ContentPicker screen by way of the permission for the media library, with a
 * stop at one of two sheets where needed. The caller has to attach both refs to its sheets, as
 * `present` is skipped on an empty ref.
 */
import { useRef } from 'react'
import { AnalyticsName } from '@/analytics/names'
import { rootNavigate } from '@/bridge/navigation'
import type { PermissionSheetRef } from '@/components/popUps/PermissionBottomSheet'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { useBusy } from '@/components/useBusy'
import {
  checkIsMediaPermissionLimited,
  getMediaPermissionStatus,
  requestMediaLibrary,
} from '@/deviceAccess/photosCameraMicrophone'
import { ftueSteps, WorkflowRunner } from '@/store'
import { trackingFTUE } from '@/workflows/account/firstRun'
import type { LeaveFor } from './useAddContentMenu'

/** The way to the photos of the device, past the system's permission. */
export function useMediaPicker(timelineId: string, leaveFor: LeaveFor) {
  const permissionSheet = useRef<PermissionSheetRef>(null)
  const limitedSheet = useRef<BottomSheetRef>(null)
  const [, run] = useBusy()

  /** Whoever allows only some photos is asked whether these are enough, but not right after allowing them. */
  const open = async (isContent: boolean) => {
    // Read before the request: afterwards a fresh permission would look like an old one, and
    // limited access would be questioned at once.
    const wasAllowed = await getMediaPermissionStatus()
    if (!wasAllowed && !(await requestMediaLibrary())) return
    // `isContent` skips the question; without it, accepting limited access would bring up the same
    // sheet again.
    if (wasAllowed && !isContent && (await checkIsMediaPermissionLimited())) limitedSheet.current?.present()
    else leaveFor(() => rootNavigate('ContentPicker', { timelineId }))
  }

  const startFirstPhotos = async () => {
    const payload = { screenStatus: 'ContentPicker', params: {}, ftueIsCompleted: false }
    await trackingFTUE(ftueSteps.STEP_8, payload)
    const params = { step: 'add_photo_button' }
    WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.FTUE, params })
    // `open` reads the permission again and finds it given, so limited access leads to its sheet
    // here too.
    if (await getMediaPermissionStatus()) await open(false)
    else permissionSheet.current?.present()
  }

  return {
    permissionSheet,
    limitedSheet,
    openContentPicker: () => run(() => open(false)),
    openWithWhatIsAllowed: () => run(() => open(true)),
    handleFirstRunPhotoPress: () => run(startFirstPhotos),
  }
}
