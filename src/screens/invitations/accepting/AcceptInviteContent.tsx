/*
 * Draws the current step of the acceptance flow: most steps in a bottom sheet, the welcome in a
 * modal of its own, and a spinner over everything while the flow is busy. The step and isBusy come
 * from useAcceptance, and buttons act on that flow rather than on state kept here. The local state
 * serves only the sheet's looks: what it shows while it closes, and how high it is.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useIsLate } from '@/components/loading/useIsLate'
import { Overlay } from '@/components/modals/Overlay'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { DeviceMetrics, grdFog, transparent } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { type AcceptanceStep, leave, useAcceptance } from './acceptance'
import { Congratulation } from './Congratulation'
import { Invitation } from './Invitation'
import { Expired, Refused, Unread } from './notices'

/**
 * The two steps left out have no content in the sheet: "none" shows nothing, and "accepted"
 * belongs to Congratulation.
 */
type SheetStep = Exclude<AcceptanceStep, { name: 'none' | 'accepted' }>

const inSheet = (step: AcceptanceStep): step is SheetStep => step.name !== 'none' && step.name !== 'accepted'

/** An invitation from its link to the child's Timeline. */
export function AcceptInviteContent() {
  const { step, isBusy } = useAcceptance()
  const { bottom } = useSafeAreaInsets()
  /** The sheet keeps its content while it leaves. */
  const [shown, setShown] = useState<SheetStep>()
  // Set during the render, so the sheet never paints the step before. Once the two are the same
  // object the condition is false, which ends the repetition.
  if (inSheet(step) && step !== shown) setShown(step)
  const isWaiting = step.name === 'waiting'
  /** Most answers come soon, and the sheet waits for them. */
  const isLate = useIsLate(isWaiting)
  /** A sheet that has come with a spinner keeps that height: it would jump down when the answer takes its place. */
  const [isHigh, setIsHigh] = useState(false)
  // Changes only during a wait, so the last value outlives it. If the spinner was seen, isHigh is
  // still true when the invitation arrives; the next wait sets it back as long as it is not late.
  if (isWaiting && isHigh !== isLate) setIsHigh(isLate)

  return (
    <>
      <BottomSheet
        isShown={inSheet(step) && (!isWaiting || isLate)}
        isClosable={isWaiting}
        handle={isWaiting ? 'bar' : 'none'}
        background={background}
        onClosing={() => isWaiting && isLate && leave()}
      >
        <View
          style={[
            styles.content,
            isHigh && !isWaiting && styles.high,
            { marginBottom: bottom + (DeviceMetrics.systemBottomNav ? 35 : 20) },
          ]}
        >
          {shown && <Content step={shown} isBusy={isBusy} />}
        </View>
      </BottomSheet>
      {step.name === 'accepted' && <Congratulation info={step.info} />}
      {isBusy && (
        <Overlay>
          <Preloader showPreloader containerStyles={styles.busy} />
        </Overlay>
      )}
    </>
  )
}

function Content({ step, isBusy }: { step: SheetStep; isBusy: boolean }) {
  switch (step.name) {
    case 'waiting':
      return (
        <View style={styles.waiting}>
          <Preloader showPreloader isConfined />
        </View>
      )
    case 'unread':
      return <Unread isBusy={isBusy} />
    case 'expired':
      return <Expired />
    case 'refused':
      return <Refused text={step.text} />
    default:
      // Takes the steps that carry an invitation. The spread stands first, so hasAgreed and isBusy
      // win over fields of the same name in the step.
      return <Invitation {...step} hasAgreed={step.name === 'signUp'} isBusy={isBusy} />
  }
}

const [upper, lower] = grdFog
const background = { colors: [lower, upper], locations: ['15%', '61%'] } as const

/**
 * In a window 800 high the spinner gets 480, and the content that follows it at least 510.
 */
const waitingHeight = DeviceMetrics.window.height * 0.6

const styles = StyleSheet.create({
  content: { alignItems: 'center' },
  waiting: { width: '100%', height: waitingHeight },
  /** As high as the spinner with the handle above it. */
  high: { minHeight: waitingHeight + 30, justifyContent: 'center' },
  busy: { backgroundColor: transparent, width: '100%', height: '100%' },
})
