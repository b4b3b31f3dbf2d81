/*
 * Decides which tools the editor offers and shows them as a row of tabs. `toolsOf` keeps the
 * wanted names that have an icon here, and drops the stickers if there are no categories: text,
 * sticker and brush without categories become text and brush. The chosen tool belongs to the
 * caller, so a press is just reported.
 */
import { StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon, type LineIconName } from '@/components/icons/LineIcon'
import { Text } from '@/components/Text'
import { textStyles, white } from '@/components/tokens'
import { Strip } from '@/components/widgets/Strip'
import { useTranslation } from '@/localization/translate'
import type { EditorSettings } from '@/platform/media/mediaEditor'

/**
 * The names are the one list of tools there is: the type, the filter and the translated labels
 * follow from them. A new one needs a panel in the editor, too.
 */
const icons = {
  transform: 'editor',
  sticker: 'sticker',
  adjustment: 'sliders',
  brush: 'brush',
  filter: 'magic-wand',
  text: 'letters',
} satisfies Record<string, LineIconName>

export type PhotoTool = keyof typeof icons

/** What of the asked tools there is, in the order in which they are asked for. */
export const toolsOf = ({ tools, sticker }: EditorSettings) =>
  tools.filter((name): name is PhotoTool => name in icons && (name !== 'sticker' || !!sticker?.categories.length))

interface ToolTabsProps {
  /**
   * A name is also the key of its tab, so it should be there once.
   */
  tools: readonly PhotoTool[]
  chosen?: PhotoTool
  /**
   * Not called for the tab already chosen, so the editor does not settle the crop or drop the
   * selection for it.
   */
  onChoose: (tool: PhotoTool) => void
}

export function ToolTabs({ tools, chosen, onChoose }: ToolTabsProps) {
  const { t } = useTranslation()
  return (
    <Strip role="tablist" contentContainerStyle={styles.row}>
      {tools.map((tool) => (
        <CustomPressable
          key={tool}
          role="tab"
          aria-selected={tool === chosen}
          aria-label={t(`photoEditor.${tool}`)}
          buttonStyle={[styles.tab, tool !== chosen && styles.resting]}
          onPress={() => tool !== chosen && onChoose(tool)}
        >
          <LineIcon name={icons[tool]} color={white} />
          <Text style={styles.name}>{t(`photoEditor.${tool}`)}</Text>
        </CustomPressable>
      ))}
    </Strip>
  )
}

const styles = StyleSheet.create({
  row: { flexGrow: 1, justifyContent: 'space-between' },
  tab: { minWidth: 48, height: 48, gap: 4 },
  resting: { opacity: 0.5 },
  name: { ...textStyles.medium13, fontSize: 11, lineHeight: 14, color: white },
})
