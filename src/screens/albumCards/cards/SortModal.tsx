/*
 * Offers a way to the album search and, below it, a radio group of three card filters. The chosen
 * filter is kept in the store and not here, so it outlasts the modal, and whatever lists the cards
 * reads it from there. Both a search and a choice close the modal through the caller's
 * `closeModal` before they do their own work.
 */
import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { bgDefault } from '@/components/tokens'
import { CheckboxDefault } from '@/components/widgets/CheckboxDefault'
import { FilterHeader } from '@/components/widgets/FilterHeader'
import { SearchInput } from '@/components/widgets/SearchInput'
import { useTranslation } from '@/localization/translate'
import { AlbumCardsFiltersEnum, StateHelper, useCustomSelector } from '@/store'

/**
 * Shown in this order. `filter` doubles as the React key, so no two rows may share one, and `as
 * const` keeps each `text` a literal type instead of a plain string.
 */
const rows = [
  { text: 'allMoments', filter: AlbumCardsFiltersEnum.ALL },
  { text: 'CompletedCards', filter: AlbumCardsFiltersEnum.COMPLETED },
  { text: 'EmptyCards', filter: AlbumCardsFiltersEnum.EMPTY },
] as const

/** Chooses which cards of an album are shown. */
export function SortModal({ closeModal }: { closeModal: () => void }) {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { bottom } = useSafeAreaInsets()
  const chosen = useCustomSelector((state) => state.albumCardsFilters)

  // The search field takes no input here: it is drawn as a picture, hidden from screen readers,
  // and the pressable around it carries the label and leads on.
  const search = () => {
    closeModal()
    navigation.navigate('AlbumsCollectionsSearchScreen')
  }

  return (
    <View style={{ paddingBottom: bottom + 20 }}>
      <FilterHeader />
      <CustomPressable aria-label={t('searchInputPlaceholder')} buttonStyle={styles.search} onPress={search}>
        <View aria-hidden>
          <SearchInput disableInput />
        </View>
      </CustomPressable>
      <View role="radiogroup" aria-label={t('FilterTimelineBy')}>
        {rows.map(({ text, filter }) => (
          <CustomPressable
            key={filter}
            role="radio"
            aria-checked={filter === chosen}
            disabled={filter === chosen}
            pressedOpacity={0.5}
            buttonStyle={styles.row}
            onPress={() => {
              // The row in force is disabled, so a press that gets here brings a filter other than
              // the current one.
              closeModal()
              StateHelper.setIn(['albumCardsFilters'], filter)
            }}
          >
            <Text variant="semiBold16">{t(text)}</Text>
            <CheckboxDefault isChecked={filter === chosen} />
          </CustomPressable>
        ))}
      </View>
    </View>
  )
}

/**
 * `minHeight` instead of a fixed height lets a row grow when a translation wraps or the text is
 * enlarged.
 */
const styles = StyleSheet.create({
  search: { alignItems: 'stretch', marginHorizontal: 20, marginBottom: 10 },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: 54,
    marginHorizontal: 20,
    borderTopWidth: 1,
    borderColor: bgDefault,
  },
})
