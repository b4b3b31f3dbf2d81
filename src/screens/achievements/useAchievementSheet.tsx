/*
 * Holds one chosen achievement and one bottom sheet for a screen, and returns the sheet as an
 * element together with the two actions that lead to it. Opening stores the achievement and
 * presents the sheet. A claim runs through useClaim, which calls the same opener to celebrate, so
 * both paths share one state. The caller has to render achievementSheet, because the ref that
 * presents it is empty until then.
 */
import { useMemo, useRef, useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalSound } from '@/components/audio/useLocalSound'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { DeviceMetrics, ELEMENTS_DIMENSIONS } from '@/components/tokens'
import { useStableCallback } from '@/components/useStableCallback'
import type { AccountAchievement } from '@/store'
import { AchievementBottomSheet } from './AchievementBottomSheet'
import { Ground } from './Celebration'
import { goToAchievement } from './goToAchievement'
import { useClaim } from './useClaim'

/** The sheet that shows one achievement in full, and the claim that opens it to celebrate. Both belong to a screen. */
export function useAchievementSheet(onClosed?: () => void) {
  const { top } = useSafeAreaInsets()
  const sheet = useRef<BottomSheetRef>(null)
  const [chosen, setChosen] = useState<AccountAchievement>()
  const [isAtRest, setIsAtRest] = useState(false)
  // It is heard to its end, also when the sheet is closed before.
  const { playSound, stopSound } = useLocalSound({ localPath: require('@/assets/sounds/gems.mp3') })

  const openAchievementBottomSheet = useStableCallback((achievement: AccountAchievement) => {
    setChosen(achievement)
    sheet.current?.present()
  })
  const claim = useClaim(openAchievementBottomSheet)
  const ground = useMemo(() => chosen && <Ground gradient={chosen.gradient} isDone={chosen.isDone} />, [chosen])

  const { window, statusBar } = DeviceMetrics
  return {
    openAchievementBottomSheet,
    claim,
    achievementSheet: (
      <BottomSheet
        ref={sheet}
        height={window.height - ELEMENTS_DIMENSIONS.headerHeight / 3 - statusBar - top}
        background={ground}
        label={chosen?.name}
        onRest={() => {
          setIsAtRest(true)
          if (chosen && isRewardPending(chosen)) playSound().catch(() => {})
        }}
        onDismiss={() => {
          setIsAtRest(false)
          onClosed?.()
        }}
      >
        {chosen && (
          <AchievementBottomSheet
            key={chosen.uid}
            item={chosen}
            isAtRest={isAtRest}
            closeAchievementBottomSheet={() => sheet.current?.dismiss()}
            onShare={stopSound}
            onGo={async () => {
              stopSound()
              // The sheet's dismissal is awaited before goToAchievement starts, so the two don't
              // run at once.
              await sheet.current?.dismiss()
              goToAchievement(chosen)
            }}
          />
        )}
      </BottomSheet>
    ),
  }
}

/**
 * After a claim, useClaim hands over the achievement as it was before, so isClaimed is still false
 * here and the sound plays. A rewardQuantity of 0 keeps the sheet silent.
 */
const isRewardPending = ({ isDone, isClaimed, rewardQuantity }: AccountAchievement) =>
  !!isDone && !isClaimed && !!rewardQuantity
