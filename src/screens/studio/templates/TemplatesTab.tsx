import { FlatList, StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { useBusy } from '@/components/useBusy'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { NotLoaded } from '@/components/widgets/NotLoaded'
import { Preloader } from '@/components/widgets/Preloader'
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
  const play = useStableCallback((index: number) => templates?.[index] && onPlay(templates[index]))
  const personalize = useStableCallback((index: number) => templates?.[index] && onPersonalize(templates[index]))
  if (!templates) return <NoTemplates />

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

/** Fetches them, and offers another try when they don't come. */
function NoTemplates() {
  const [isLoading, run] = useBusy()
  const load = () => run(() => WorkflowRunner.run(['studio', 'getStudioTemplates']))
  useWhenever([], () => void load())

  return (
    <View style={styles.nothing}>
      {isLoading ? <Preloader showPreloader isConfined /> : <NotLoaded onReload={load} />}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { paddingBottom: 35 },
  heading: { marginTop: MARGIN, marginHorizontal: MARGIN },
  nothing: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20 },
})
