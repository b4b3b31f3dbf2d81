/*
 * Puts the small widgets on one page, where they can be pressed and compared. Most of the
 * interactive ones share a single flag, so a press on one moves the others too and shows both of
 * their states. The search example has its own list of past searches, and the sound example takes
 * its state from the hook that plays it. The remaining widgets get fixed props, one set for each
 * look.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalSound } from '@/components/audio/useLocalSound'
import { Text } from '@/components/Text'
import { btnDefault, grdFog, grdPremium, white } from '@/components/tokens'
import { Avatar } from '@/components/widgets/Avatar'
import { Badge } from '@/components/widgets/Badge'
import { CheckboxDefault } from '@/components/widgets/CheckboxDefault'
import { CurrentSubjectAvatar } from '@/components/widgets/CurrentSubjectAvatar'
import { CustomBackground } from '@/components/widgets/CustomBackground'
import { CustomSwitcher } from '@/components/widgets/CustomSwitcher'
import { FilterHeader } from '@/components/widgets/FilterHeader'
import { InviteButton } from '@/components/widgets/InviteButton'
import { NewBadge } from '@/components/widgets/NewBadge'
import { PillTabs } from '@/components/widgets/PillTabs'
import { Preloader } from '@/components/widgets/Preloader'
import { RadioButtonTab } from '@/components/widgets/RadioButtonTab'
import { SearchInput } from '@/components/widgets/SearchInput'
import { SearchNoResults } from '@/components/widgets/SearchNoResults'
import { SwitchTab } from '@/components/widgets/SwitchTab'
import { sleep } from '@/platform/sleep'
import { BlurContainer } from '@/platform/views/Blur'
import { Example } from './Example'
import { Opener } from './Opener'

export function WidgetsSection() {
  // Drives the first SwitchTab, both PillTabs, the switcher, the radio tab, the invite dot, the
  // checkbox and the FilterHeader. The left button of FilterHeader sets it to false, which
  // disables both of its sides until another widget turns the flag on again.
  const [isOn, setIsOn] = useState(true)
  // The path in require has to be a literal, because Metro resolves assets when it bundles.
  const sound = useLocalSound({ localPath: require('@/assets/sounds/gems.mp3') })
  const [searches, setSearches] = useState<string[]>([])

  // Stands in for a real search: it waits 700 ms, records the text and then calls done to tell the
  // input that the search is over. The first finished search also brings up SearchNoResults,
  // whatever the text was.
  const search = async (text: string, done: () => void) => {
    await sleep(700)
    // Adds to the newest list, not to the one seen when the search began. If "a" and "b" are both
    // started within 700 ms, each still holds the old empty list in its closure, yet the result
    // has both.
    setSearches((before) => [...before, `"${text}"`])
    done()
  }

  // PillTabs counts while the flag is a boolean, so Number(isOn) turns true into index 1 and index
  // === 1 turns it back. Each Preloader variant takes its first prop name as its key, for example
  // grayPreloader, and the empty variant falls back to 'default'; a new variant must therefore
  // start with a prop that no other one starts with.
  return (
    <>
      <Example name="SearchInput, SearchNoResults">
        <SearchInput onSearch={search} />
        {searches.length > 0 && <Text>Searched for: {searches.join(', ')}</Text>}
        {searches.length > 0 && <SearchNoResults />}
      </Example>
      <Example name="useLocalSound">
        <Opener title={sound.soundState ? 'Play again' : 'Play'} onPress={sound.playSound} />
        <Opener title="Stop" onPress={sound.stopSound} />
      </Example>
      <Example name="SwitchTab">
        <SwitchTab
          tabState={isOn}
          title="Notify me of new comments"
          description="At most once an hour."
          onPressFirst={() => setIsOn(!isOn)}
        />
        <SwitchTab tabState={false} title="Always off" onPressFirst={() => {}} />
      </Example>
      <Example name="PillTabs">
        <PillTabs tabs={pills} index={Number(isOn)} onPress={(index) => setIsOn(index === 1)} />
        <PillTabs isBold tabs={pills} index={Number(isOn)} onPress={(index) => setIsOn(index === 1)} />
      </Example>
      <Example name="CustomSwitcher, RadioButtonTab">
        <CustomSwitcher isOn={isOn} onChange={setIsOn} label="Private" />
        <RadioButtonTab
          tabState={isOn}
          title="Who can see it"
          firstTabTitle="Everybody"
          secondTabTitle="Only you"
          onPressFirst={() => setIsOn(false)}
          onPressSecond={() => setIsOn(true)}
        />
      </Example>
      <Example name="Avatar" row>
        <Avatar user={{ nickname: 'nora' }} size={50} />
        <Avatar user={{ nickname: 'Emil' }} />
        <Avatar user={{}} />
        <Avatar user={{ nickname: 'x', file_path: '/favicon.svg' }} size={50} />
      </Example>
      <Example name="CurrentSubjectAvatar, InviteButton, CheckboxDefault" row>
        <CurrentSubjectAvatar />
        <InviteButton isDotVisible={isOn} onPress={() => setIsOn(!isOn)} />
        <CheckboxDefault isChecked={isOn} />
      </Example>
      <Example name="FilterHeader">
        <FilterHeader
          leftButtonCallback={() => setIsOn(false)}
          rightButtonCallback={() => {}}
          disableLeft={!isOn}
          disableRight={!isOn}
        />
      </Example>
      <Example name="Badge, NewBadge" row>
        <View style={styles.tile}>
          <Badge fadeInDelay={1000} containerStyle={styles.corner} />
        </View>
        <View style={styles.tile}>
          <NewBadge showBadge />
        </View>
      </Example>
      <Example name="Preloader" row>
        {[{}, { grayPreloader: true }, { blackAndWhitePreloader: true }, { whitePreloader: true }].map((variant) => (
          <View key={Object.keys(variant)[0] ?? 'default'} style={styles.tile}>
            <Preloader showPreloader isConfined {...variant} />
          </View>
        ))}
      </Example>
      <Example name="CustomBackground, BlurContainer" row>
        <View style={styles.tile}>
          <CustomBackground color={{ colors: grdPremium }} />
          <BlurContainer intensity={30} tint="light" style={styles.blurred}>
            <Text>Blurred</Text>
          </BlurContainer>
        </View>
        <View style={styles.tile}>
          <CustomBackground color={{ colors: grdFog, locations: ['39%', '85%'] }} />
        </View>
      </Example>
    </>
  )
}

/**
 * The order matters: index 0 stands for the flag being off and index 1 for it being on.
 */
const pills = [{ title: 'Templates' }, { title: 'Your videos', isBadged: true }]

/**
 * A tile clips what it holds, so backgrounds and loaders follow its round corners. The blurred
 * fill appends two hex digits of alpha to the white token, 33 being 51 of 255 or 20%, which works
 * only while that token is a six-digit hex colour.
 */
const styles = StyleSheet.create({
  tile: { width: 100, height: 100, borderRadius: 25, backgroundColor: btnDefault, overflow: 'hidden' },
  corner: { position: 'absolute', top: 12, right: 12 },
  blurred: { margin: 20, padding: 10, borderRadius: 10, overflow: 'hidden', backgroundColor: `${white}33` },
})
