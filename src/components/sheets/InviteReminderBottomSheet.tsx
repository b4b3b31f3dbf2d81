/*
 * Shows a bottom sheet that asks for an invitation or, for a partner, leads into the Studio. The
 * caller opens it through the ref it passes in, and the buttons close it through the same ref. An
 * accepting button notes the answer, starts the dismissal and acts at once. When the sheet is
 * gone, the dismiss handler reads that note to tell an answer from a refusal, then clears it for
 * the next showing.
 */
import { type RefObject, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { togglePauseQueue } from '@/bridge/popUpQueue'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'
import { endFirstRun, leaveInvitationStep } from '@/workflows/account/firstRun'
import { openInvitation } from '@/workflows/openInvitation'
import { openStudio } from '@/workflows/openStudio'
import { InvitePavrinAvatar, InviteReminderAvatar } from '../art/timeline/aroundAvatar'
import { SolidButton } from '../buttons/SolidButton'
import { Text } from '../Text'
import { DeviceMetrics, foldersDefault, grdFog, transparent, txtMute, white } from '../tokens'
import { Avatar } from '../widgets/Avatar'
import { BottomSheet, type BottomSheetRef } from './BottomSheet'

interface InviteReminderBottomSheetProps {
  refBottomSheet: RefObject<BottomSheetRef | null>
  /** Leads to the partner's template in the Studio instead. */
  isPavrinPartner?: boolean
  /** Without it the sheet is a step of the first run: it opens the invitation itself, and whoever closes it goes on. */
  onPressInvite?: () => void
}

/** Asks parents to invite the family. */
export function InviteReminderBottomSheet({
  refBottomSheet,
  isPavrinPartner = false,
  onPressInvite,
}: InviteReminderBottomSheetProps) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const babyName = useCustomSelector((state) => state.baby_name) ?? ''
  const picture = useCustomSelector((state) => state.avatar.file_path)
  // Kept in a ref, so that a second press sees the change without waiting for a render, and
  // setting it draws nothing anew.
  const isAnswered = useRef(false)

  /** Whatever is pressed twice while the sheet leaves counts once. */
  const answer = (act: () => void) => () => {
    if (isAnswered.current) return
    // Has to be set before the sheet is gone, since `close` takes a sheet without this mark for a
    // declined one.
    isAnswered.current = true
    // The promise is not awaited, so `act` runs while the sheet is still on its way out.
    refBottomSheet.current?.dismiss()
    act()
  }
  const invite = answer(onPressInvite ?? (() => openInvitation({ from: 'popup' })))
  const startHunt = answer(() => {
    // An answered sheet skips `leaveInvitationStep` in `close`, so the first run is ended here,
    // before the Studio opens.
    endFirstRun()
    openStudio({ shouldLandOnPavrinTemplate: true })
  })

  // Runs once the sheet is gone, whether by a button, a pull, a press beside it or the back
  // button.
  const close = () => {
    // Stands before any condition: the queue is released after an answer, after a refusal and also
    // when the caller gave `onPressInvite`.
    togglePauseQueue(false)
    // Read before the reset below, or every closing would look like a refusal.
    const isDeclined = !isAnswered.current
    // This component can stay mounted between showings. Were the mark left set, the buttons would
    // ignore presses the next time.
    isAnswered.current = false
    // The button for later just dismisses and leaves no mark, so it ends up here like a pull or a
    // press beside the sheet. With `onPressInvite` given, the step is left alone.
    if (!onPressInvite && isDeclined) leaveInvitationStep('later')
  }

  return (
    <BottomSheet
      ref={refBottomSheet}
      background={background}
      label={t(isPavrinPartner ? 'pavrinStartModalSubtitle' : 'inviteReminderTitle', { babyName })}
      onDismiss={close}
    >
      <View
        style={[styles.content, { paddingBottom: Math.max(15, bottom + (DeviceMetrics.systemBottomNav ? 15 : 0)) }]}
      >
        <View style={isPavrinPartner ? styles.hunt : styles.family}>
          <Avatar
            user={{ nickname: babyName, file_path: picture }}
            size={diameter}
            oneBackgroundColor={foldersDefault}
            customStyles={styles.avatar}
          />
          <View style={styles.decoration}>
            {isPavrinPartner ? (
              <InvitePavrinAvatar width={huntSide} height={huntSide} />
            ) : (
              <InviteReminderAvatar width={family.width} height={family.height} />
            )}
          </View>
        </View>
        {isPavrinPartner ? (
          <>
            <Text variant="bold20" role="heading" style={[styles.title, styles.question]}>
              {t('pavrinStartModalSubtitle')}
            </Text>
            <SolidButton title={t('pavrinStartModalAcceptButtonTitle')} color={white} func={startHunt} />
          </>
        ) : (
          <>
            <Text variant="bold20" role="heading" style={styles.title}>
              {t('inviteReminderTitle', { babyName })}
            </Text>
            <Text variant="medium16" style={styles.text}>
              {t('inviteReminderSubTitle')}
            </Text>
            <SolidButton title={t('inviteReminderButtonTitle')} func={invite} />
            <SolidButton
              title={t('buttonLater')}
              color={transparent}
              colorTitle={txtMute}
              func={() => refBottomSheet.current?.dismiss()}
            />
          </>
        )}
      </View>
    </BottomSheet>
  )
}

/**
 * Measured once when the module loads, so the sizes below do not follow a later change of the
 * window. A width of 400 gives an avatar of 160, a family picture of 340 by 204 and a hunt picture
 * of 280 square.
 */
const { width } = DeviceMetrics.window
const diameter = width / 2.5
const family = { width: width - 60, height: (width - 60) * 0.6 }
const huntSide = width - 120
/**
 * Stays outside the component because `BottomSheet` draws a gradient anew whenever it gets another
 * object.
 */
const background = { colors: grdFog, locations: ['39%', '85%'] }

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingTop: 2 },
  family: { ...family, marginBottom: 20, alignItems: 'center', justifyContent: 'flex-end' },
  hunt: { width: huntSide, height: huntSide, alignItems: 'center', justifyContent: 'center' },
  avatar: { borderWidth: 5, borderColor: white },
  decoration: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  title: { marginHorizontal: 25, lineHeight: 24, textAlign: 'center' },
  question: { marginVertical: 30 },
  text: { marginTop: 10, marginBottom: 30, marginHorizontal: 25, lineHeight: 20, textAlign: 'center' },
})
