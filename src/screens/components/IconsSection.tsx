/*
 * Shows the app's icons side by side, each above its name. Those that `Icon` draws by name come
 * from a list, and those with a component of their own are written out one by one.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ArrowChevron } from '@/components/icons/ArrowChevron'
import { CrossSmall } from '@/components/icons/CrossSmall'
import { HeartSad } from '@/components/icons/HeartSad'
import { Icon, type IconNameType } from '@/components/icons/Icon'
import { ThinArrow } from '@/components/icons/ThinArrow'
import { ThinCross } from '@/components/icons/ThinCross'
import { Warning } from '@/components/icons/Warning'
import { Text } from '@/components/Text'
import { txtMute } from '@/components/tokens'
import { Example } from './Example'

/**
 * The type rejects a name that `Icon` does not know, but it does not notice one left out, so a new
 * icon has to be added here by hand. Each name is also the React key and must stay unique.
 */
const names: IconNameType[] = [
  'checkmark',
  'cross',
  'arrow-down',
  'eye-closed',
  'eye-openned',
  'heart-small',
  'camera',
  'heart-bite-sad',
  'lamp',
  'tooltip-panda',
  'warning-triangle',
  'skeleton-text',
  'toaster-intact',
  'toaster-broken',
  'magic-wand-layer',
]

export function IconsSection() {
  return (
    <>
      <Example name="Icon" row>
        {names.map((name) => (
          <Labelled key={name} name={name}>
            <Icon name={name} />
          </Labelled>
        ))}
      </Example>
      <Example name="Icons of their own" row>
        <Labelled name="ThinArrow">
          <ThinArrow />
        </Labelled>
        <Labelled name="ThinCross">
          <ThinCross />
        </Labelled>
        <Labelled name="small">
          <ThinCross small />
        </Labelled>
        <Labelled name="CrossSmall">
          <CrossSmall />
        </Labelled>
        <Labelled name="ArrowChevron">
          <ArrowChevron />
        </Labelled>
        <Labelled name="Warning">
          <Warning />
        </Labelled>
        <Labelled name="HeartSad">
          <HeartSad />
        </Labelled>
      </Example>
    </>
  )
}

/**
 * Puts the name under whatever it is given. The name is free text: `small` stands for a property
 * of `ThinCross`, not for a component.
 */
function Labelled({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.labelled}>
      {children}
      <Text style={styles.label}>{name}</Text>
    </View>
  )
}

/**
 * Centring keeps an icon over the middle of its name when the name is the wider of the two.
 */
const styles = StyleSheet.create({
  labelled: { alignItems: 'center', gap: 5 },
  label: { fontSize: 10, color: txtMute },
})
