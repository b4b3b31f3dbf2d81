/*
 * Presents one sticker in a modal, as a preview before sending or as one that was received, and
 * puts the outcome in its place after sending. The outer component holds the state, because
 * closing depends on it: once a sticker is sent, or when it was a received one, the sheet beneath
 * goes too. The inner component sets that state on opening, picks texts and pictures by it, and
 * runs the sending. If the modal is closed before the answer comes, the state is left alone and
 * anything but a success brings a pop-up.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AnalyticsName } from '@/analytics/names'
import { ConfettiAnimation } from '@/assets/animations/celebration/confetti'
import { requestFailedPopUp } from '@/bridge/popUps'
import { HeartWithLetter } from '@/components/art/hearts'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { HeartSad } from '@/components/icons/HeartSad'
import { ThinCross } from '@/components/icons/ThinCross'
import { Modal } from '@/components/modals/Modal'
import { Text } from '@/components/Text'
import { bgDarkBlured, bgDefault, DeviceMetrics, HIT_SLOP, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useIsThere } from '@/components/useIsThere'
import { useWhenever } from '@/components/useWhenever'
import { withSubjectName } from '@/formats/subjectName'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import { type FollowedSubject, followedOnScreen, type LoveAnimation, store, WorkflowRunner } from '@/store'
import { StickerAnimation } from './StickerAnimation'

export const sendLoveModalState = {
  CONTRIBUTOR_PREVIEW: 'contributor_preview',
  CONTRIBUTOR_SENT: 'contributor_sent',
  CONTRIBUTOR_SENT_ERROR: 'contributor_sent_error',
  /** No answer came. */
  CONTRIBUTOR_SENT_UNSURE: 'contributor_sent_unsure',
  OWNER_PREVIEW: 'owner_preview',
} as const
/**
 * A new state that is no preview also needs an entry in outcomes, where its texts are looked up.
 */
type ModalState = (typeof sendLoveModalState)[keyof typeof sendLoveModalState]

const { CONTRIBUTOR_PREVIEW, CONTRIBUTOR_SENT, CONTRIBUTOR_SENT_ERROR, CONTRIBUTOR_SENT_UNSURE, OWNER_PREVIEW } =
  sendLoveModalState

/**
 * Translation keys of the title and the description, in this order, as Love takes them apart by
 * position. A failed and an unanswered sending differ in the title only.
 */
const outcomes = {
  [CONTRIBUTOR_SENT]: ['sendModalText', 'sendModalDescription'],
  [CONTRIBUTOR_SENT_ERROR]: ['sendModalTextError', 'sendModalDescriptionError'],
  [CONTRIBUTOR_SENT_UNSURE]: ['sendModalTextUnsure', 'sendModalDescriptionError'],
} as const

interface SendLoveModalProps {
  visible: boolean
  /**
   * Takes nothing but false, so a boolean state setter can be passed as it is.
   */
  closeModal: (isVisible: false) => void
  /**
   * The colour is left out because nothing here draws it.
   */
  item?: Omit<LoveAnimation, 'colorCode'>
  /** Takes the sheet along that it came from, once there is nothing more to do there. */
  onCloseBottomSheet?: () => void
  /**
   * The state it starts in at each opening; CONTRIBUTOR_PREVIEW if left out.
   */
  modalState?: ModalState
  /** Whose parents get it. */
  to?: FollowedSubject
  /**
   * Used for the sticker's own title and description, and sent along with the sticker.
   */
  subjectName: string
}

/** A sticker in its full size: for those who send it, and for those who got it. */
export function SendLoveModal({ visible, closeModal, onCloseBottomSheet, ...love }: SendLoveModalProps) {
  const { t } = useTranslation()
  // Held here rather than in Love because close needs it. Love overwrites it on opening, so an
  // outcome from the last time does not linger.
  const [state, setState] = useState<ModalState>(CONTRIBUTOR_PREVIEW)
  const isDone = state === CONTRIBUTOR_SENT || state === OWNER_PREVIEW

  const close = () => {
    closeModal(false)
    // After a failed or unsure sending, or a preview closed unsent, the sheet stays, and another
    // sticker can be picked there.
    if (isDone) onCloseBottomSheet?.()
  }

  return (
    <Modal
      isShown={visible}
      blur={40}
      closesByTapOutside
      backdropColor={bgDarkBlured}
      label={t('sendLove')}
      onClose={close}
    >
      <Love {...love} state={state} setState={setState} close={close} />
    </Modal>
  )
}

interface LoveProps extends Pick<SendLoveModalProps, 'item' | 'modalState' | 'to' | 'subjectName'> {
  state: ModalState
  setState: (state: ModalState) => void
  close: () => void
}

function Love({ item, modalState = CONTRIBUTOR_PREVIEW, to, subjectName, state, setState, close }: LoveProps) {
  const { t } = useTranslation()
  const [isSending, run] = useBusy()
  const isPreview = state === CONTRIBUTOR_PREVIEW || state === OWNER_PREVIEW
  // The default covers a missing item or text, so withSubjectName is still given a string.
  const greet = (text = '') => withSubjectName(text, subjectName)
  const [title, description] = isPreview
    ? [greet(item?.title), greet(item?.description)]
    : outcomes[state].map((key) => t(key))

  /** An answer that comes after it was closed is not about the sticker that is shown next. */
  const isOpen = useIsThere()

  // Once each time it opens.
  useWhenever([], () => {
    // Has to come before the early return below: the contributor's preview needs the reset as
    // well, for instance from CONTRIBUTOR_SENT after an earlier sticker.
    setState(modalState)
    if (modalState !== OWNER_PREVIEW) return
    // Reached for a received sticker only. The id is that of the followed subject on screen, or
    // empty when there is none.
    const params = { info: item?.name, other_user_id: followedOnScreen(store.getState())?.userId ?? '' }
    WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.ViewLove, params })
  })

  const send = () =>
    run(async () => {
      // Ends as true, false or undefined. Without a recipient or a sticker it is false and no
      // request is made; undefined means that the device was connected but no answer came.
      const isSent =
        !!to &&
        !!item &&
        (await WorkflowRunner.run(['sendLove', 'sendLoveAnimation'], {
          accountUid: to.accountId,
          ownerId: to.userId,
          animationId: item.id,
          animationName: item.name,
          subjectName,
        }))
      // Both false and undefined lead to the pop-up here, as the modal can no longer show the
      // outcome.
      if (!isOpen.current) return isSent || requestFailedPopUp()
      // Asked first, because undefined is falsy and would otherwise be shown as a plain error.
      if (isSent === undefined) setState(CONTRIBUTOR_SENT_UNSURE)
      else setState(isSent ? CONTRIBUTOR_SENT : CONTRIBUTOR_SENT_ERROR)
    })

  // A press on the picture or the texts closes the modal just as the cross does. The confetti is
  // drawn over them, but its pointerEvents of none lets the touches through.
  return (
    <>
      <CustomPressable aria-label={t('achievementCloseButtonLabel')} buttonStyle={styles.content} onPress={close}>
        {isPreview && !!item?.animationUrl && (
          <View style={styles.picture}>
            <StickerAnimation address={item.animationUrl} />
          </View>
        )}
        {state === CONTRIBUTOR_SENT && <HeartWithLetter width={side} height={side} />}
        {!isPreview && state !== CONTRIBUTOR_SENT && <HeartSad width={side * 0.6} height={side * 0.6} />}
        <Text role="heading" variant="bold24" style={styles.text}>
          {title}
        </Text>
        <Text variant="medium16" style={[styles.text, styles.description]}>
          {description}
        </Text>
      </CustomPressable>
      {isPreview && (
        <View style={styles.confetti}>
          <AnimationView source={ConfettiAnimation} loop={false} style={styles.burst} />
        </View>
      )}
      {state === CONTRIBUTOR_PREVIEW && (
        <View style={styles.send}>
          <SolidButton title={t('send')} shouldRenderLoadingAnimation loading={isSending} func={send} />
        </View>
      )}
      <CustomPressable
        aria-label={t('achievementCloseButtonLabel')}
        hitSlop={HIT_SLOP.middle}
        buttonStyle={styles.close}
        onPress={close}
      >
        <ThinCross />
      </CustomPressable>
    </>
  )
}

/**
 * The smaller of two limits, so that on a low screen the square leaves room for the texts. On 400
 * by 900 it is min(360, 405) = 360, on 400 by 600 it is min(360, 270) = 270.
 */
const side = Math.min(DeviceMetrics.screen.width * 0.9, DeviceMetrics.screen.height * 0.45)

const styles = StyleSheet.create({
  content: { width: '100%', flex: 1, paddingHorizontal: 24, paddingBottom: 60 },
  picture: { width: side, height: side },
  text: { marginTop: 16, textAlign: 'center', color: white },
  description: { marginTop: 8, lineHeight: 22 },
  confetti: { ...StyleSheet.absoluteFill, alignItems: 'center', overflow: 'hidden', pointerEvents: 'none' },
  burst: { height: '100%', aspectRatio: 16 / 9 },
  send: { position: 'absolute', bottom: 50 },
  close: {
    position: 'absolute',
    top: 90,
    start: 18,
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: bgDefault,
  },
})
