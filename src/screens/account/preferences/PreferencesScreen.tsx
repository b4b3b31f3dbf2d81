/*
 * Edits units and timeline options as unsaved changes, but switches the language at once. The
 * switches and radio buttons write through `change`, and their edits lie over the stored values
 * until the save button sends them. A language picked in `LanguageRow` skips that path:
 * `changeLanguage` runs under `useBusy`, and meanwhile placeholders replace the header's title,
 * the save button and the content.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { checkToken } from '@/api/session/checkToken'
import { requestFailedPopUp } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { useChanges } from '@/components/forms/useChanges'
import { useSaving } from '@/components/forms/useSaving'
import { Header } from '@/components/headers/Header'
import { LineIcon } from '@/components/icons/LineIcon'
import { Text } from '@/components/Text'
import { bgDefault, btnDisabled, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { Preloader } from '@/components/widgets/Preloader'
import { RadioButtonTab } from '@/components/widgets/RadioButtonTab'
import { SwitchTab } from '@/components/widgets/SwitchTab'
import { useStoredLanguage } from '@/localization/languagesStorage'
import { useTranslation } from '@/localization/translate'
import { useIsConnected } from '@/platform/device/network'
import { UnitSystem, useCustomSelector, WorkflowRunner } from '@/store'
import { takeOverLanguage } from '@/workflows/account/contentLanguage'
import { LanguagePickerModal } from './LanguagePickerModal'
import { titleOf } from './languages'

/** Units, language, and what the Timelines show beside the pictures. */
export function PreferencesScreen() {
  const { t } = useTranslation()
  // The keys double as the fields of the request, because `changes` goes to the workflow as it
  // stands. Renaming one here would alter what is sent.
  const stored = {
    measurement_metric: useCustomSelector((state) => state.unitSystem),
    isBrisvaleIndicationActivated: useCustomSelector((state) => state.isBrisvaleIndicationActivated),
    isProductRecommendationsActivated: useCustomSelector((state) => state.isProductRecommendationsActivated),
  }
  // Decides whether the switch for product recommendations is shown: it needs at least one entry
  // in `accountSubjects`.
  const isOwner = useCustomSelector((state) => state.accountSubjects.length > 0)
  const { changes, isChanged, change, clear } = useChanges(stored)
  const [isChanging, run] = useBusy()
  // The stable callback makes this run once per focus and not after every render.
  useFocusEffect(useCallback(() => void checkToken(), []))

  // The switches toggle from this merged view and not from the store. With a stored 0 and an
  // unsaved 1 the switch shows as on, and the next tap writes `Number(!1)`, which is 0.
  const shown = { ...stored, ...changes }

  const saving = useSaving({
    isChanged,
    async save() {
      // A refused save shows the pop-up and returns undefined, not true. The edits are kept, since
      // `clear` is not reached.
      if (!(await WorkflowRunner.run(['media', 'updatePreferencesSettings'], changes))) {
        return void requestFailedPopUp()
      }
      // Drops the edits only after the workflow has succeeded; earlier, a failure would lose them.
      clear()
      return true
    },
  })

  return (
    <View style={styles.screen}>
      <Header
        onPress={saving.back}
        titleText={isChanging ? <View style={styles.titlePlaceholder} /> : t('Preferences')}
        rightItem={isChanging ? <View style={styles.savePlaceholder} /> : saving.saveButton}
      />
      {isChanging ? (
        <View style={styles.content}>
          {[0, 1, 2, 3].map((block) => (
            <View key={block} style={styles.placeholder} />
          ))}
        </View>
      ) : (
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.card}>
            <RadioButtonTab
              title={t('indicateMeasurementLabel')}
              tabState={shown.measurement_metric ? shown.measurement_metric === UnitSystem.METRIC : undefined}
              firstTabTitle={t('IMPERIAL')}
              secondTabTitle={t('METRIC')}
              onPressFirst={() => change({ measurement_metric: UnitSystem.IMPERIAL })}
              onPressSecond={() => change({ measurement_metric: UnitSystem.METRIC })}
            />
          </View>
          <View style={styles.card}>
            <SwitchTab
              title={t('indicateBrisvaleOnTimelineSubtitle')}
              description={t('indicateBrisvaleOnTimelineDescription')}
              tabState={!!shown.isBrisvaleIndicationActivated}
              onPressFirst={() =>
                change({ isBrisvaleIndicationActivated: Number(!shown.isBrisvaleIndicationActivated) })
              }
            />
          </View>
          {isOwner && (
            <View style={styles.card}>
              <SwitchTab
                title={t('indicateProductRecommendationLabel')}
                description={t('indicateProductRecommendationInfo')}
                tabState={!!shown.isProductRecommendationsActivated}
                onPressFirst={() =>
                  change({ isProductRecommendationsActivated: Number(!shown.isProductRecommendationsActivated) })
                }
              />
            </View>
          )}
          <LanguageRow onChoose={(locale) => run(() => changeLanguage(locale))} />
        </ScrollView>
      )}
      <Preloader showPreloader={isChanging} />
      {saving.dialogs}
    </View>
  )
}

/**
 * Picks a language but leaves the work to its parent. This row is unmounted while the change runs,
 * since placeholders take its place, so a busy state kept here would be lost.
 */
function LanguageRow({ onChoose }: { onChoose: (locale: string) => void }) {
  const { t } = useTranslation()
  // Offline the row is disabled and its value dimmed, because a new language has to reach the
  // service before the app takes it over.
  const isConnected = useIsConnected()
  // `titleOf` gives an empty string for a locale that is absent or not in its list, so the row
  // then names no language.
  const current = useStoredLanguage()
  const [isPicking, setIsPicking] = useState(false)

  return (
    <>
      <CustomPressable
        aria-label={`${t('Language')}: ${titleOf(current)}`}
        disabled={!isConnected}
        buttonStyle={[styles.card, styles.language]}
        onPress={() => setIsPicking(true)}
      >
        <Text variant="semiBold14">{t('Language')}</Text>
        <View style={[styles.current, !isConnected && styles.disabled]}>
          <Text variant="semiBold14">{titleOf(current)}</Text>
          <LineIcon name="forward" size={20} />
        </View>
      </CustomPressable>
      <LanguagePickerModal isShown={isPicking} close={() => setIsPicking(false)} onChoose={onChoose} />
    </>
  )
}

/** Ends when the service has named everything anew. A language that it has not heard of would not last. */
async function changeLanguage(lang: string) {
  // The order matters: the app takes the language over only once the service has accepted it, and
  // a refusal leaves the present one in place with a pop-up. Only `lang` is sent, so unsaved edits
  // of the other preferences are not saved along with it.
  if (await WorkflowRunner.run(['media', 'updatePreferencesSettings'], { lang })) await takeOverLanguage(lang)
  else requestFailedPopUp()
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  content: { gap: 12, padding: 20 },
  card: { padding: 16, borderRadius: 16, backgroundColor: white },
  placeholder: { height: 80, borderRadius: 16, backgroundColor: btnDisabled },
  titlePlaceholder: { width: '70%', height: 40, borderRadius: 10, backgroundColor: btnDisabled },
  savePlaceholder: { width: 70, height: 40, borderRadius: 10, backgroundColor: btnDisabled },
  language: { flexDirection: 'row', justifyContent: 'space-between', minHeight: 60 },
  current: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  disabled: { opacity: 0.3 },
})
