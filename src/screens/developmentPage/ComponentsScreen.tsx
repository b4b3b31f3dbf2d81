/*
 * A gallery of components with a row of tabs above and one section below. Pressing a tab stores
 * its name, and that name picks the section to draw, so only the chosen section is mounted.
 */
import { type ComponentType, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { accentDefault, textStyles, txtMute, white } from '@/components/tokens'
import { ArtSection } from './ArtSection'
import { ButtonsSection } from './ButtonsSection'
import { DatesSection } from './DatesSection'
import { DrawingsSection } from './DrawingsSection'
import { FormsSection } from './FormsSection'
import { HeadersSection } from './HeadersSection'
import { IconsSection } from './IconsSection'
import { MenusSection } from './MenusSection'
import { ModalsSection } from './ModalsSection'
import { PickersSection } from './PickersSection'
import { PopUpsSection } from './PopUpsSection'
import { PostPagesSection } from './PostPagesSection'
import { SheetsSection } from './SheetsSection'
import { TokensSection } from './TokensSection'
import { TooltipsSection } from './TooltipsSection'
import { WidgetsSection } from './WidgetsSection'

/**
 * The keys serve as tab titles, in this order, and as the values of `chosen`. A new section needs
 * only an entry here.
 */
const sections: Record<string, ComponentType> = {
  Buttons: ButtonsSection,
  Headers: HeadersSection,
  Forms: FormsSection,
  Dates: DatesSection,
  Widgets: WidgetsSection,
  Dialogs: ModalsSection,
  Menus: MenusSection,
  Tooltips: TooltipsSection,
  Sheets: SheetsSection,
  'Pop-ups': PopUpsSection,
  Pickers: PickersSection,
  'Post pages': PostPagesSection,
  Icons: IconsSection,
  Art: ArtSection,
  Drawings: DrawingsSection,
  Tokens: TokensSection,
}

/** Every component of the app in its states. */
export function ComponentsScreen() {
  // Has to be a key of `sections`, or no tab is marked at first.
  const [chosen, setChosen] = useState('Buttons')
  // A name without a section falls back to an empty `View`. The capital letter matters: JSX would
  // take a lower-case name for a built-in element.
  const Section = sections[chosen] ?? View

  // The key on the lower `ScrollView` makes a new one for each tab, so a section starts at the top
  // instead of at the last one's scroll position. Taps that a child handles still reach it while
  // the keyboard is open.
  return (
    <View style={styles.screen}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.tabs}>
        {Object.keys(sections).map((name) => (
          <CustomPressable
            key={name}
            role="tab"
            aria-selected={name === chosen}
            title={name}
            titleStyle={[styles.tab, name === chosen && styles.chosen]}
            onPress={() => setChosen(name)}
          />
        ))}
      </ScrollView>
      <ScrollView key={chosen} keyboardShouldPersistTaps="handled">
        <Section />
      </ScrollView>
    </View>
  )
}

/**
 * Without `flexGrow: 0` the row of tabs would grow and take height from the section. `chosen`
 * follows `tab` in the style list, so its colour wins.
 */
const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: white },
  tabs: { flexGrow: 0 },
  tab: { padding: 12, ...textStyles.bold14, color: txtMute },
  chosen: { color: accentDefault },
})
