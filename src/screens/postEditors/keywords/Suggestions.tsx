/*
 * Draws the given words as coloured buttons and reports the one that is tapped. It holds no state:
 * a word fades and stops reacting once the parent passes it back in `chosen`. Words serve as React
 * keys, so each may occur only once.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { albm3, audioTileBg, foldersDefault, journalTileBg, txtIcnDefault } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/**
 * Taken in turn by position: with four colours, the fifth word (index 4) gets the first again. A
 * word keeps its colour when chosen, because `words` itself stays as it is.
 */
const colors = [audioTileBg, journalTileBg, foldersDefault, albm3]

interface SuggestionsProps {
  words: string[]
  /** Those that the entry has already. */
  chosen: string[]
  onChoose: (word: string) => void
}

/** Keywords that the user has used before. */
export function Suggestions({ words, chosen, onChoose }: SuggestionsProps) {
  const { t } = useTranslation()
  // Added to the margin to keep the last row clear of the system's bar.
  const { bottom } = useSafeAreaInsets()
  return (
    <View style={{ marginBottom: bottom + 20 }}>
      <Text variant="bold14">{t('keywordsSuggestionsTitle')}</Text>
      <View style={styles.words}>
        {words.map((word, index) => (
          <CustomPressable
            key={word}
            title={word}
            disabled={chosen.includes(word)}
            buttonStyle={[
              styles.word,
              { backgroundColor: colors[index % colors.length] },
              chosen.includes(word) && styles.chosen,
            ]}
            titleStyle={styles.title}
            onPress={() => onChoose(word)}
          />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  words: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
  word: { minHeight: 40, maxWidth: '100%', paddingHorizontal: 16, paddingVertical: 8, borderRadius: 20 },
  chosen: { opacity: 0.25 },
  title: { fontSize: 14, color: txtIcnDefault },
})
