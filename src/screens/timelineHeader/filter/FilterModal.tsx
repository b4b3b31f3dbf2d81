/*
 * Draws the sheet that narrows the Timeline by keyword, kind of post, date range and people. The
 * controls work on a draft held by useChoice: what they report is merged into it through choose,
 * and filterOf turns the draft into a filter on every render. Apply stores that filter and closes
 * the sheet, while Reset empties both the draft and the store and leaves the sheet open. The
 * calendar lies over the controls and writes to the same draft.
 */
import isEqual from 'fast-deep-equal'
import { type PropsWithChildren, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { eventEmitter } from '@/bridge/eventEmitter'
import { Text } from '@/components/Text'
import { btnDisabled } from '@/components/tokens'
import { FilterHeader } from '@/components/widgets/FilterHeader'
import { Preloader } from '@/components/widgets/Preloader'
import { SearchInput } from '@/components/widgets/SearchInput'
import { useTranslation } from '@/localization/translate'
import { StateHelper, useCustomSelector } from '@/store'
import { DatePill } from './DatePill'
import { FilterCheckboxesModal } from './FilterCheckboxesModal'
import { FilterInviteesModal } from './FilterInviteesModal'
import { choiceOf, type FilterChoice, filterOf, peopleLists } from './filterChoice'
import { RangeCalendar } from './RangeCalendar'
import { usePeopleOfTimeline } from './usePeopleOfTimeline'

/**
 * The store is written before the event goes out, so that a listener which reads the filter at
 * that moment finds the new one.
 */
function setFilter(filter: ReturnType<typeof filterOf>) {
  StateHelper.setIn(['filterTimeline'], filter)
  eventEmitter.switchTimeline()
}

/** Which posts should the Timeline show? Nothing changes there before "Apply" or "Reset". */
export function FilterModal({ closeModal }: { closeModal: () => void }) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const { stored, choice, choose } = useChoice()
  // While the people load, their three sections show a preloader. Once loading has ended with
  // nobody or with no list, the sections are left out.
  const { people, isLoading } = usePeopleOfTimeline()
  const [isCalendarOpen, setIsCalendarOpen] = useState(false)
  // Derived anew on every render: when the people arrive, chosen ids that are not among them drop
  // out of the filter without a change to the draft.
  const filter = filterOf(choice, people)
  // An emptied draft over a stored filter still counts as something to apply, since applying it
  // stores null.
  const isUnfiltered = !filter && !stored

  const apply = () => {
    // Compared by value, as filterOf builds a new object each time. By identity, applying an
    // untouched filter would switch the Timeline for nothing.
    if (!isEqual(filter, stored)) setFilter(filter)
    closeModal()
  }
  const reset = () => {
    // Needed besides the store: if null is stored already, nothing changes there, and useChoice
    // would keep the draft.
    choose(choiceOf(null))
    setFilter(null)
  }

  return (
    <View style={styles.sheet}>
      <FilterHeader
        leftButtonCallback={reset}
        rightButtonCallback={apply}
        disableLeft={isUnfiltered}
        disableRight={isUnfiltered}
      />
      <View style={styles.body}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: bottom + 20 }}
        >
          <SearchInput
            value={choice.keyword}
            onChangeText={(keyword) => choose({ keyword })}
            placeholder={t('SearchByKeyword')}
            showPreloader={false}
            containerStyles={styles.section}
          />
          <Section title={t('ByMediaType')} isFirst>
            <FilterCheckboxesModal chosen={choice.kinds} onChange={(kinds) => choose({ kinds })} />
          </Section>
          <Section title={t('byDateRange')}>
            <DatePill
              range={choice}
              isOpen={isCalendarOpen}
              onPress={() => setIsCalendarOpen((isOpen) => !isOpen)}
              onClear={() => choose({ start: undefined, end: undefined })}
            />
          </Section>
          {(isLoading || !!people?.length) &&
            peopleLists.map(({ field, title }) => (
              <Section key={field} title={t(title)}>
                {people ? (
                  <FilterInviteesModal
                    people={people}
                    ticked={choice[field]}
                    onChange={(ids) => choose({ [field]: ids })}
                  />
                ) : (
                  <Preloader showPreloader grayPreloader isConfined containerStyles={styles.waiting} />
                )}
              </Section>
            ))}
        </ScrollView>
        {isCalendarOpen && <RangeCalendar range={choice} onChange={choose} onClose={() => setIsCalendarOpen(false)} />}
      </View>
    </View>
  )
}

/** Begins with the stored filter, and follows it when it changes elsewhere. */
function useChoice() {
  const stored = useCustomSelector((state) => state.filterTimeline)
  const [{ from, choice }, setChoice] = useState(() => ({ from: stored, choice: choiceOf(stored) }))
  // Set while rendering, so that the old draft is not shown first. The new stored filter must be
  // kept as from in the same step, or the condition would hold again and the rendering would not
  // end. Changes not yet applied are lost here.
  if (from !== stored) setChoice({ from: stored, choice: choiceOf(stored) })

  // Merges into the latest draft, so two changes in a row both count. A key given as undefined
  // overwrites, which is how the dates are cleared; a key left out keeps its value.
  const choose = (change: Partial<FilterChoice>) =>
    setChoice((before) => ({ ...before, choice: { ...before.choice, ...change } }))
  return { stored, choice, choose }
}

const Section = ({ title, isFirst, children }: PropsWithChildren<{ title: string; isFirst?: boolean }>) => (
  <View style={[styles.section, !isFirst && styles.ruled]}>
    <Text role="heading" variant="bold14" style={styles.title}>
      {title}
    </Text>
    {children}
  </View>
)

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  body: { flex: 1 },
  section: { marginHorizontal: 20, marginBottom: 20 },
  ruled: { paddingTop: 18, borderTopWidth: 1, borderTopColor: btnDisabled },
  title: { marginBottom: 12 },
  waiting: { position: 'relative', height: 50 },
})
