/*
 * Shows the templates in two columns under a heading with their count, or a loader while there is
 * no list yet. Cards report an index, and the two callbacks here turn it back into the template
 * before they call the parent.
 */
import { FlatList, StyleSheet } from 'react-native'
import { Text } from '@/components/Text'
import { useStableCallback } from '@/components/useStableCallback'
import { StillToLoad } from '@/components/widgets/StillToLoad'
import { useTranslation } from '@/localization/translate'
import { type StudioTemplate, WorkflowRunner } from '@/store'
import { MARGIN } from '../useCardsSizes'
import { TemplateListItem } from './TemplateListItem'

interface TemplatesTabProps {
  /** Nothing while they were never loaded. */
  templates?: readonly StudioTemplate[]
  onPlay: (template: StudioTemplate) => void
  onPersonalize: (template: StudioTemplate) => void
}

/** Everything that a film can be made from. */
export function TemplatesTab({ templates, onPlay, onPersonalize }: TemplatesTabProps) {
  const { t } = useTranslation()
  // Looks the template up at the moment of the press, in the list of the latest render. An index
  // that no longer has a template, as after the list became shorter, does nothing.
  const play = useStableCallback((index: number) => templates?.[index] && onPlay(templates[index]))
  const personalize = useStableCallback((index: number) => templates?.[index] && onPersonalize(templates[index]))
  // An empty list passes this check and gets its heading with a count of 0. The return stands
  // after the hooks, which must run in the same order on each render.
  if (!templates) return <StillToLoad load={() => WorkflowRunner.run(['studio', 'getStudioTemplates'])} />

  // The two columns here and the "index % 2" in the card belong together: change one and the
  // margins of the other go wrong. A template with an empty uid takes its index as the key.
  return (
    <FlatList
      data={templates}
      numColumns={2}
      keyExtractor={({ uid }, index) => uid || String(index)}
      contentContainerStyle={styles.list}
      ListHeaderComponent={
        <Text role="heading" variant="bold16" style={styles.heading}>
          {t('studioTemplatesListHeader', { count: templates.length })}
        </Text>
      }
      renderItem={({ item: { name, thumbnail, priceGems, isNew }, index }) => (
        <TemplateListItem
          index={index}
          name={name}
          thumbnail={thumbnail}
          priceGems={priceGems}
          isNew={isNew}
          onPlay={play}
          onPressEdit={personalize}
        />
      )}
    />
  )
}

const styles = StyleSheet.create({
  list: { paddingBottom: 35 },
  heading: { marginTop: MARGIN, marginHorizontal: MARGIN },
})
