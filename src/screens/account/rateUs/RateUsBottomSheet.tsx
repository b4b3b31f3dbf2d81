/*
 * Collects a star rating in a bottom sheet and then goes one of two ways. Five stars close the
 * sheet and ask for a review in the store; fewer lead to a second step, where a comment is written
 * and sent together with the stars. `Questions` holds the rating, the comment and the step, while
 * the outer component gives it `leave`, which dismisses the sheet.
 */
import { type RefObject, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AnalyticsName } from '@/analytics/names'
import { feedBackErrorPopUp } from '@/bridge/popUps'
import { showToast } from '@/bridge/toasts'
import { Star } from '@/components/art/characters/Star'
import { SolidButton } from '@/components/buttons/SolidButton'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { TextInput } from '@/components/TextInput'
import { bgDefault, textStyles, txtMute, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { reviewInStore } from '@/platform/app/appStore'
import { Svg } from '@/platform/views/svg'
import { WorkflowRunner } from '@/store'
import { Rating } from './Rating'

/** Asks how somebody likes the app: for a review in the store, or else for what could be better. */
export function RateUsBottomSheet({ refBottomSheet }: { refBottomSheet: RefObject<BottomSheetRef | null> }) {
  const { t } = useTranslation()
  return (
    <BottomSheet ref={refBottomSheet} background={white} label={t('ratingUsTitle')}>
      <Questions leave={async () => refBottomSheet.current?.dismiss()} />
    </BottomSheet>
  )
}

const log = (action: 'later' | 'submit', rating: number) =>
  void WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.RateUs, params: { action, rating } })

/** Above the tabs. */
const thank = (text: string) => showToast('extraToast', { text, bottomIndent: 100 }, { duration: 2000 })

/** Begins anew whenever the sheet opens. */
function Questions({ leave }: { leave: () => Promise<void> }) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  // 0 means that no star has been chosen. The button then offers to put the question off, and
  // `submit` can't be reached.
  const [rating, setRating] = useState(0)
  const [comment, setComment] = useState('')
  const [step, setStep] = useState<'rating' | 'feedback'>('rating')
  const [isSending, run] = useBusy()

  const submit = async () => {
    // Four stars, for example, only open the comment step. Nothing is logged here, because `send`
    // logs the same rating later.
    if (rating < 5) return setStep('feedback')
    log('submit', rating)
    // The sheet is dismissed before the store is asked, so the two do not compete for the screen.
    await leave()
    // The toast gives thanks when `reviewInStore` reports that it did not succeed.
    if (!(await reviewInStore())) thank(t('feedBackTitle'))
  }
  // While `run` is at work, `isSending` locks the text field and shows the button as loading.
  const send = () =>
    run(async () => {
      // Logged before the request, so a failed attempt counts too, and trying again logs once
      // more.
      log('submit', rating)
      // On failure the sheet stays open with the comment still in it, ready to be sent again.
      if (!(await WorkflowRunner.run(['account', 'createFeedback'], { comment, stars: rating }))) {
        return feedBackErrorPopUp()
      }
      thank(t('feedBackSuccessTitle'))
      await leave()
    })

  if (step === 'feedback') {
    return (
      <View style={[styles.content, { paddingBottom: bottom + 20 }]}>
        <Words title={t('feedBackTitle')} description={t('feedBackDescription')} />
        <TextInput
          autoFocus
          multiline
          aria-label={t('feedBackDescription')}
          value={comment}
          autoCapitalize="sentences"
          editable={!isSending}
          style={styles.comment}
          onChangeText={setComment}
        />
        <SolidButton title={t('feedBackButton')} shouldRenderLoadingAnimation loading={isSending} func={send} />
      </View>
    )
  }

  return (
    <View style={[styles.content, { paddingBottom: bottom + 20 }]}>
      <Svg width={104} height={98} viewBox="-52 -50 104 98" aria-hidden>
        <Star mood={rating === 5 ? 'joyful' : 'happy'} />
      </Svg>
      <Rating rating={rating} setRating={setRating} />
      <Words title={t('ratingUsTitle')} description={t('ratingUsDescription')} />
      {rating ? (
        <SolidButton title={t('ratingUsSubmitButton')} func={submit} />
      ) : (
        <SolidButton
          title={t('ratingUsLaterButton')}
          color={white}
          colorTitle={txtMute}
          func={() => {
            // Goes with a rating of 0, since this button is shown only while no star is chosen.
            log('later', 0)
            leave()
          }}
        />
      )}
    </View>
  )
}

const Words = ({ title, description }: { title: string; description: string }) => (
  <View style={styles.words}>
    <Text role="heading" variant="bold20" style={styles.centred}>
      {title}
    </Text>
    <Text variant="medium14" style={[styles.centred, styles.description]}>
      {description}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 20, paddingTop: 12 },
  words: { gap: 8, paddingHorizontal: 30 },
  centred: { textAlign: 'center' },
  description: { lineHeight: 20 },
  comment: {
    width: '90%',
    height: 170,
    padding: 16,
    borderRadius: 20,
    backgroundColor: bgDefault,
    ...textStyles.medium16,
    lineHeight: 22,
    textAlignVertical: 'top',
  },
})
