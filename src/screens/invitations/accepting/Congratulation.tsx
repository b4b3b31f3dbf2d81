/*
 * Fills the screen with a welcome once an invitation is accepted. The names and the picture come
 * from the invitation when its details are known, and otherwise from the child who is current in
 * the store. The button, the cross and the modal's own closing all lead to endCongratulation, so
 * there is one way out of this step.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CongratulationPanda } from '@/components/art/family/CongratulationPanda'
import { SolidButton } from '@/components/buttons/SolidButton'
import { BackArrowNavigationButton } from '@/components/headers/BackArrowNavigationButton'
import { Modal } from '@/components/modals/Modal'
import { Text } from '@/components/Text'
import { DeviceMetrics, grdSplash, white, white20 } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'
import { endCongratulation, type InviteInfo } from './acceptance'

/**
 * The button starts to appear after two seconds and is fully there after three. The cross has no
 * such delay, so the screen can be left at once.
 */
const late = FadeIn.delay(2000).duration(1000)
/**
 * An address without "http" in it, the text "null" for one, becomes undefined, as do null and an
 * empty one.
 */
const remote = (address?: string | null) => (address?.includes('http') ? address : undefined)

/** Welcomes somebody to a child's Timeline. */
export function Congratulation({ info }: { info?: InviteInfo }) {
  const { t } = useTranslation()
  const { top, bottom } = useSafeAreaInsets()
  const ownNickname = useCustomSelector((state) => state.nicknameData?.nickname)
  const currentName = useCustomSelector((state) => state.baby_name) ?? ''
  const currentPicture = useCustomSelector((state) => state.avatar.file_path)
  // Own and followed children count together, and the one just accepted may be among them. None of
  // their own and one followed gives 1, the text for a new user; one of each gives 2, the other
  // text.
  const isNew = useCustomSelector(
    ({ accountSubjects, followingAccountSubjects }) => accountSubjects.length + followingAccountSubjects.length <= 1,
  )
  // After a restart the step can be "accepted" without info, and then the current child gives the
  // name. The picture differs: with info at hand its uri is used even if empty, so that another
  // child's face never stands beside this name.
  const babyName = info?.babyName || currentName
  const title = t('congratSuccessInviteTitle', { nickname: ownNickname || info?.nickname })
  const subtitle = isNew ? 'congratSuccessInviteSubtitleNewUser' : 'congratSuccessInviteSubtitleExistingUser'

  return (
    <Modal isShown label={title} onClose={endCongratulation}>
      <View style={styles.screen}>
        <LinearGradient colors={grdSplash} locations={[0.4, 0.7]} style={StyleSheet.absoluteFill} />
        <CongratulationPanda
          removeHeart
          imageUri={remote(info ? info.uri : currentPicture)}
          nickname={babyName}
          style={styles.panda}
        />
        <Text variant="bold20" role="heading" style={styles.title}>
          {title}
        </Text>
        <Text variant="semiBold16" style={styles.subtitle}>
          {t(subtitle, { babyName })}
        </Text>
        <Animated.View entering={late} style={[styles.button, { bottom: Math.max(bottom + 20, 100) }]}>
          <SolidButton
            title={t('great')}
            color={white}
            width={DeviceMetrics.window.width - 30}
            func={endCongratulation}
          />
        </Animated.View>
        <View style={[styles.cross, { top }]}>
          <BackArrowNavigationButton
            renderCross
            iconColor={white}
            backgroundColor={white20}
            onPress={endCongratulation}
          />
        </View>
      </View>
    </Modal>
  )
}

/**
 * The button is placed absolutely and takes no part in the centring, so the margin of 90 under the
 * subtitle lifts the group above it. The button itself stays at least 100 from the bottom: an
 * inset of 34 would give only 54.
 */
const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  /** Without its heart, the panda stands left of the middle of its drawing. */
  panda: { left: 21.5, marginBottom: 24 },
  title: { marginHorizontal: 25, lineHeight: 26, color: white, textAlign: 'center' },
  subtitle: {
    marginTop: 10,
    marginHorizontal: 25,
    marginBottom: 90,
    lineHeight: 22,
    color: white,
    textAlign: 'center',
  },
  button: { position: 'absolute' },
  cross: { position: 'absolute', start: 0 },
})
