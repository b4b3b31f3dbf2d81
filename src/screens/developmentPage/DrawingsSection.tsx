/*
 * Lays out drawings in one block per topic, still pictures first and animations after them, each
 * with its name below. The topic modules supply the content, so a drawing added to one of them
 * appears here without a change to the rendering.
 */
import { StyleSheet } from 'react-native'
import { grdSplash } from '@/components/tokens'
import { AnimationView } from '@/platform/views/AnimationView'
import { account } from './drawings/account'
import { achievements } from './drawings/achievements'
import { albums } from './drawings/albums'
import type { Drawings } from './drawings/Drawings'
import { family } from './drawings/family'
import { posts } from './drawings/posts'
import { studio } from './drawings/studio'
import { timeline } from './drawings/timeline'
import { Example } from './Example'
import { Labelled } from './Labelled'

/**
 * The keys serve as headings and as React keys, and their order here is the order on the page.
 */
const topics: Record<string, Drawings> = {
  Timeline: timeline,
  'Editors and viewers': posts,
  Albums: albums,
  'Family and messages': family,
  Account: account,
  Achievements: achievements,
  Studio: studio,
}

/** The pictures, icons and animations of the features, by topic. */
export function DrawingsSection() {
  // An animation states just its width; the height keeps the proportions of the source. One of 200
  // by 100 shown at width 80 becomes 80 * 100 / 200 = 40 high.
  return Object.entries(topics).map(([topic, { pictures, animations }]) => (
    <Example key={topic} name={topic} row>
      {Object.entries(pictures).map(([name, picture]) => (
        <Labelled key={name} name={name}>
          {picture}
        </Labelled>
      ))}
      {Object.entries(animations).map(([name, [source, width]]) => (
        <Labelled key={name} name={name}>
          <AnimationView source={source} style={[styles.animation, { width, height: (width * source.h) / source.w }]} />
        </Labelled>
      ))}
    </Example>
  ))
}

const styles = StyleSheet.create({ animation: { backgroundColor: grdSplash[0] } })
