/*
 * Shows the design tokens by reading the palette module itself, so a new colour or gradient
 * exported there appears without a change here. The exports are sorted once by the shape of their
 * value, and the section then draws a swatch for each.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { black10, FONT_MONTSERRAT } from '@/components/tokens'
import * as palette from '@/components/tokens/colors'
import { Example } from './Example'
import { Labelled } from './Labelled'

/**
 * At least two colours, as LinearGradient demands of its colors.
 */
type Gradient = readonly [string, string, ...string[]]
const named = Object.entries<unknown>(palette)
const colors = named.filter((entry): entry is [string, string] => typeof entry[1] === 'string')
/**
 * Only being an array is checked, the strings inside are taken on trust. An export that is neither
 * a string nor an array lands in neither list.
 */
const gradients = named.filter((entry): entry is [string, Gradient] => Array.isArray(entry[1]))

export function TokensSection() {
  return (
    <>
      <Example name="Colours" row>
        {colors.map(([name, color]) => (
          <Labelled key={name} name={name}>
            <View style={[styles.swatch, { backgroundColor: color }]} />
          </Labelled>
        ))}
      </Example>
      <Example name="Gradients" row>
        {gradients.map(([name, gradient]) => (
          <Labelled key={name} name={name}>
            <LinearGradient colors={gradient} style={styles.swatch} />
          </Labelled>
        ))}
      </Example>
      <Example name="FONT_MONTSERRAT">
        {Object.entries(FONT_MONTSERRAT).map(([name, fontFamily]) => (
          <Text key={name} style={{ fontFamily, fontSize: 18 }}>
            {name}: a first tooth
          </Text>
        ))}
      </Example>
    </>
  )
}

const styles = StyleSheet.create({
  swatch: { width: 60, height: 60, borderRadius: 15, borderWidth: 1, borderColor: black10 },
})
