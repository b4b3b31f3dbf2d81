/*
 * Presents one achievement, with isDone deciding what is offered. A finished one gets buttons to
 * share and to close, and an AchievementCaptureView from which the shared picture is taken through
 * a ref. An unfinished one gets a progress bar and a single button that calls onGo. The
 * celebration and the raised badge wait for isAtRest.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SolidButton } from '@/components/buttons/SolidButton'
import { rememberSheets } from '@/components/sheets/openSheets'
import { Text } from '@/components/Text'
import { black10, FONT_MONTSERRAT, transparent, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useShare } from '@/components/useShare'
import { useTranslation } from '@/localization/translate'
import type { AccountAchievement } from '@/store'
import { type AchievementCapture, AchievementCaptureView } from './AchievementCaptureView'
import { AchievementProgressBar } from './AchievementProgressBar'
import { Badge, Celebration } from './Celebration'

interface AchievementBottomSheetProps {
  item: AccountAchievement
  /** The sheet has come up: the celebration begins. */
  isAtRest: boolean
  closeAchievementBottomSheet: () => void
  /**
   * Called as soon as sharing begins, before there is a picture, so it does not tell that anything
   * has been shared.
   */
  onShare: () => void
  /** To where it can be reached. */
  onGo: () => void
}

/** One achievement in full. What is done is celebrated and can be shared; for the rest there is a way to begin. */
export function AchievementBottomSheet(props: AchievementBottomSheetProps) {
  const { item, isAtRest, closeAchievementBottomSheet, onShare, onGo } = props
  const { name, description, thumbnail, progressCount, destinationCount, navigationButtonName } = item
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const { handleImageShare } = useShare()
  const [isSharing, run] = useBusy()
  // Filled only for a finished achievement, since the capture view is rendered under the same
  // condition as the share button.
  const capture = useRef<AchievementCapture>(null)
  const isDone = !!item.isDone

  const share = () =>
    run(async () => {
      // Called before the wait for the picture, and the function it gives is asked after it. If
      // the sheet no longer counts as open by then, nothing is shared.
      const isOpen = rememberSheets()
      onShare()
      // With no capture view or no picture the url is still a string, and the sharing goes on with
      // the text.
      const url = (await capture.current?.take()) ?? ''
      if (isOpen()) await handleImageShare({ url, message: item.shareAchievementText })
    })

  // The celebration needs an achievement that is done and not yet claimed; one that has been
  // claimed only raises its badge. The bar's width is a percentage: 3 of 4 gives 75, a missing
  // count gives 0, and a missing destination is divided by as 1, which avoids a division by zero.
  // If the item has no navigationButtonName, the button takes the close label, but a press goes to
  // onGo in either case.
  return (
    <View style={styles.sheet}>
      {isDone && !item.isClaimed && isAtRest && <Celebration hasGems={!!item.rewardQuantity} />}
      <Text role="heading" variant="bold24" style={styles.header}>
        {t(isDone ? 'earnedAchievement' : 'achievement')}
      </Text>
      <View style={styles.middle}>
        <Badge thumbnail={thumbnail} isRaised={isDone && isAtRest} />
        {!isDone && (
          <AchievementProgressBar
            width={((progressCount || 0) / (destinationCount || 1)) * 100}
            progress={progressCount || 0}
            destination={destinationCount}
            hideProgressText
            hideProgressLight
            renderProgressRight
            containerStyles={styles.track}
            progressStyles={styles.done}
          />
        )}
        <Text style={styles.name}>{name}</Text>
        <Text variant="semiBold16" style={styles.description}>
          {description}
        </Text>
      </View>
      <View style={[styles.buttons, { paddingBottom: bottom + 12 }]}>
        {isDone ? (
          <>
            <SolidButton
              title={t('shareAchievement')}
              color={white}
              borderColor={null}
              loading={isSharing}
              disabled={isSharing}
              func={share}
            />
            <SolidButton
              title={t('achievementCloseButtonLabel')}
              color={transparent}
              borderColor={null}
              func={closeAchievementBottomSheet}
            />
          </>
        ) : (
          <SolidButton
            title={navigationButtonName || t('achievementCloseButtonLabel')}
            color={white}
            borderColor={null}
            func={onGo}
          />
        )}
      </View>
      {isDone && <AchievementCaptureView ref={capture} item={item} />}
    </View>
  )
}

/**
 * middle fills the room between heading and buttons, which keeps the buttons at the bottom. track
 * and done share the height of 7, so the filled part covers the bar exactly.
 */
const styles = StyleSheet.create({
  sheet: { flex: 1, alignItems: 'center' },
  header: { marginTop: '7%', color: white, textAlign: 'center' },
  middle: { flex: 1, width: '90%', alignItems: 'center', justifyContent: 'center' },
  track: { width: '55%', height: 7, marginTop: 20, backgroundColor: black10 },
  done: { height: 7, backgroundColor: white },
  name: { marginTop: 20, fontFamily: FONT_MONTSERRAT.BOLD, fontSize: 32, color: white, textAlign: 'center' },
  description: { marginTop: 8, color: white, textAlign: 'center' },
  buttons: { gap: 4 },
})
