/*
 * Shows the question held in the `whoseStays` store: what others have written, with one button to
 * keep one's own version and one to take theirs. A null state means that there is no question and
 * hides the dialog. Both answers empty the store and then run the callback that came with the
 * question. Closing the dialog empties it without running either.
 */
import { useEffect } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { navigationRef } from '@/bridge/navigation'
import { type SharedFields, whoseStays } from '@/bridge/othersChanges'
import { amountsOf } from '@/formats/amounts'
import { dayOfEntry } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { type Every, UnitSystem, useCustomSelector } from '@/store'
import { ConfirmModal } from '../modals/ConfirmModal'
import { QuietButton } from '../modals/QuietButton'
import { Text } from '../Text'
import { MediaPicture } from '../tiles/MediaPicture'
import { bgDefault } from '../tokens'

/**
 * The `true` makes zustand replace the state instead of merging into it, so null really becomes
 * the state.
 */
const close = () => whoseStays.setState(null, true)

/** Asks what is to stay where two people have written. Until somebody has chosen, nothing is sent. */
export function WhoseStaysModal() {
  const { t } = useTranslation()
  const question = useStore(whoseStays)

  // Each navigation change asks whether the question still has its place, and drops it if not. The
  // effect returns the unsubscribe function, so a new question replaces the old listener.
  useEffect(() => navigationRef.addListener('state', () => question?.isThere() || close()), [question])

  // `act` was read from the question before the store is emptied, so it can still run afterwards.
  // Closing first also means that a question raised by `act` is not wiped.
  const choose = (act?: () => void) => {
    close()
    act?.()
  }
  return (
    <ConfirmModal
      stateModal={!!question}
      closeModal={close}
      title={t('whoseStaysTitle')}
      description={t('whoseStaysText')}
      confirmInput={
        <ScrollView nestedScrollEnabled tabIndex={0} style={styles.box} contentContainerStyle={styles.content}>
          {question?.others.map((fields, at) => (
            <Written key={at} {...fields} />
          ))}
        </ScrollView>
      }
      buttonTitle={t('whoseStaysOwn')}
      onConfirmPress={() => choose(question?.keepOwn)}
      extraButton={<QuietButton title={t('whoseStaysOthers')} onPress={() => choose(question?.takeOthers)} />}
    />
  )
}

/** What somebody else has written, without what they have left alone. */
function Written({ photo, caption, content, location, date, weight, height }: Partial<SharedFields>) {
  const { t } = useTranslation()
  const unitSystem = useCustomSelector((state) => state.unitSystem || UnitSystem.METRIC)
  // The zeros only stand in for missing arguments. Whether a measure is shown is decided below by
  // `undefined`, so a weight that was not changed does not appear as 0.
  const [ofWeight = [], ofHeight = []] = amountsOf(weight ?? 0, height ?? 0, unitSystem)
  // A non-breaking space ties each value to its unit, while a plain one separates the amounts. A
  // line can therefore break between two amounts but not inside one.
  const withUnits = (amounts: typeof ofWeight) => amounts.map(([value, unit]) => `${value}\u00a0${t(unit)}`).join(' ')
  const isVideo = !!photo?.endsWith('.mp4')
  // `undefined` means left alone and is skipped, whereas an empty text means cleared and gets a
  // line saying so. The `satisfies` clause makes the compiler complain when a shared field other
  // than the photo is forgotten here.
  const texts = {
    caption,
    content,
    location,
    date: date && dayOfEntry(date),
    weight: weight === undefined ? undefined : withUnits(ofWeight),
    height: height === undefined ? undefined : withUnits(ofHeight),
  } satisfies Every<Record<keyof Omit<SharedFields, 'photo'>, string | undefined>>

  return (
    <View style={styles.written}>
      {!!photo && (
        <View role="img" aria-label={t(isVideo ? 'video' : 'photo')} style={styles.photo}>
          <MediaPicture link={photo} isVideo={isVideo} />
        </View>
      )}
      {photo === '' && <Text variant="medium14">{t('whoseStaysNoPhoto')}</Text>}
      {Object.entries(texts).map(
        ([name, text]) =>
          text !== undefined && (
            <Text key={name} variant={name === 'caption' ? 'bold16' : 'medium14'} style={styles.text}>
              {text || t('whoseStaysNothing')}
            </Text>
          ),
      )}
    </View>
  )
}

/**
 * `maxHeight` keeps the buttons within reach when much was written; the rest scrolls inside the
 * box.
 */
const styles = StyleSheet.create({
  box: { maxHeight: 260, marginTop: 16, borderRadius: 15, backgroundColor: bgDefault },
  content: { gap: 20, padding: 16 },
  written: { gap: 8 },
  photo: { height: 160, borderRadius: 10, overflow: 'hidden' },
  /** It begins where its language does. */
  text: { textAlign: 'auto' },
})
