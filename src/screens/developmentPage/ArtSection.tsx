/*
 * Lays out the app's drawings, animations, tooltip backgrounds and partner logos for looking at.
 * Module-level lists hold what is shown, and `ArtSection` maps each list to a row or column of
 * examples. The component keeps no state, so adding a sample mostly means adding an entry to a
 * list. The tooltip backgrounds are the exception, as they follow their enum.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SmallConfettiAnimation } from '@/assets/animations/celebration/smallConfetti'
import { SavedAnimation } from '@/assets/animations/saved'
import { SplashAnimation } from '@/assets/animations/splash'
import { UpdateAppAnimation } from '@/assets/animations/updateApp'
import {
  PreloaderBlackAndWhiteAnimation,
  PreloaderDefaultAnimation,
  PreloaderGrayAnimation,
  PreloaderWhiteAnimation,
} from '@/assets/animations/waiting/preloaders'
import { AccessToMediaArt } from '@/components/art/AccessToMediaArt'
import { ChildBorn } from '@/components/art/ChildBorn'
import { ChildExpecting } from '@/components/art/ChildExpecting'
import { Bird } from '@/components/art/characters/Bird'
import type { Mood } from '@/components/art/characters/Face'
import { Heart } from '@/components/art/characters/Heart'
import { Panda } from '@/components/art/characters/Panda'
import { Star } from '@/components/art/characters/Star'
import { GroupOfHearts } from '@/components/art/GroupOfHearts'
import { HeartArt } from '@/components/art/HeartArt'
import { HeartInCorner } from '@/components/art/HeartInCorner'
import { InviteSentArt } from '@/components/art/InviteSentArt'
import { NotificationPromptArt } from '@/components/art/NotificationPromptArt'
import { Panda1TooltipIcon } from '@/components/art/Panda1TooltipIcon'
import { PandaArt } from '@/components/art/PandaArt'
import { CatPet } from '@/components/art/pets/CatPet'
import { DogPet } from '@/components/art/pets/DogPet'
import { OtherPet } from '@/components/art/pets/OtherPet'
import { PlaceholderCat } from '@/components/art/placeholders/PlaceholderCat'
import { PlaceholderChild } from '@/components/art/placeholders/PlaceholderChild'
import { PlaceholderDog } from '@/components/art/placeholders/PlaceholderDog'
import { PlaceholderOther } from '@/components/art/placeholders/PlaceholderOther'
import { DaddyAvatar } from '@/components/art/slides/DaddyAvatar'
import { GrandmaAvatar } from '@/components/art/slides/GrandmaAvatar'
import { MediaEditingSlide } from '@/components/art/slides/MediaEditingSlide'
import { MomentsSlide } from '@/components/art/slides/MomentsSlide'
import { SecureSlide } from '@/components/art/slides/SecureSlide'
import { StorageSlide } from '@/components/art/slides/StorageSlide'
import { TimelineSlide } from '@/components/art/slides/TimelineSlide'
import { TooltipPanda } from '@/components/art/TooltipPanda'
import { PartnerLogo } from '@/components/partners/PartnerLogo'
import { btnDisabled, grdSplash } from '@/components/tokens'
import { TooltipsNamesEnum } from '@/components/tooltips/names'
import { TooltipBackground } from '@/components/tooltips/TooltipBackground'
import { AnimationView } from '@/platform/views/AnimationView'
import { Svg } from '@/platform/views/svg'
import { Example } from './Example'
import { Labelled } from './Labelled'

/**
 * Each mood is drawn once, by four characters together, in this order. The type refuses an unknown
 * mood but does not ask for a missing one.
 */
const moods: Mood[] = ['happy', 'joyful', 'winking', 'asleep', 'sad', 'shocked']
/**
 * `as const` keeps each name as a literal type, where a plain array would widen them all to
 * `string`.
 */
const partners = ['Tazel', 'Morvelle', 'Ostrin', 'Pavrin', 'Quolby', 'Drennix'] as const

/**
 * The key is both the label on screen and the React key. Where one component appears in several
 * states, the key tells them apart: `shockPanda` and `oneEye` are named after the property that is
 * set, and 'PandaArt, joyful' after the mood. The elements are made once, when the module loads,
 * and used again at each render, so they can't depend on props or state of the section. They
 * appear in the order written here.
 */
const pictures: Record<string, ReactNode> = {
  PandaArt: <PandaArt />,
  shockPanda: <PandaArt shockPanda />,
  'PandaArt, joyful': <PandaArt mood="joyful" />,
  HeartArt: <HeartArt />,
  oneEye: <HeartArt oneEye />,
  NotificationPromptArt: <NotificationPromptArt />,
  InviteSentArt: <InviteSentArt />,
  AccessToMediaArt: <AccessToMediaArt />,
  GroupOfHearts: <GroupOfHearts />,
  HeartInCorner: <HeartInCorner />,
  TooltipPanda: <TooltipPanda />,
  Panda1TooltipIcon: <Panda1TooltipIcon />,
  ChildBorn: <ChildBorn />,
  ChildExpecting: <ChildExpecting />,
  DogPet: <DogPet />,
  CatPet: <CatPet />,
  OtherPet: <OtherPet />,
  PlaceholderChild: <PlaceholderChild />,
  PlaceholderDog: <PlaceholderDog />,
  PlaceholderCat: <PlaceholderCat />,
  PlaceholderOther: <PlaceholderOther />,
  GrandmaAvatar: <GrandmaAvatar size={57} />,
  DaddyAvatar: <DaddyAvatar size={57} />,
  MomentsSlide: <MomentsSlide />,
  TimelineSlide: <TimelineSlide />,
  MediaEditingSlide: <MediaEditingSlide />,
  SecureSlide: <SecureSlide />,
  StorageSlide: <StorageSlide />,
}

/**
 * Name, source, width and height, in the order in which `ArtSection` takes them apart. `as const`
 * makes each row a tuple, so the last two are known to be numbers; without it every item would
 * have the mixed type of the whole row. The sizes differ because each animation is given its own
 * box, such as 155 by 179 for the splash.
 */
const animations = [
  ['SplashAnimation', SplashAnimation, 155, 179],
  ['UpdateAppAnimation', UpdateAppAnimation, 250, 250],
  ['PreloaderDefaultAnimation', PreloaderDefaultAnimation, 50, 50],
  ['PreloaderGrayAnimation', PreloaderGrayAnimation, 50, 50],
  ['PreloaderBlackAndWhiteAnimation', PreloaderBlackAndWhiteAnimation, 50, 50],
  ['PreloaderWhiteAnimation', PreloaderWhiteAnimation, 50, 50],
  ['SavedAnimation', SavedAnimation, 55, 55],
  ['SmallConfettiAnimation', SmallConfettiAnimation, 100, 100],
] as const

export function ArtSection() {
  // The view box of 240 by 160 fits the 165 by 110 drawing exactly, as both sides shrink by
  // 0.6875; change one size alone and empty margins appear. In the transforms the shift comes
  // first and is not scaled: the heart's origin lands at 112, -22 in the view box, which is about
  // 129, 27.5 on the drawing. The tooltip names are read from the enum itself, so a new one turns
  // up here without a change.
  return (
    <>
      <Example name="The characters and their moods" row>
        {moods.map((mood) => (
          <Svg key={mood} width={165} height={110} viewBox="-75 -62 240 160">
            <Panda mood={mood} />
            <Heart mood={mood} transform="translate(112 -22) scale(0.7)" />
            <Bird mood={mood} transform="translate(90 64) scale(0.6)" />
            <Star mood={mood} transform="translate(138 60) scale(0.6)" />
          </Svg>
        ))}
      </Example>
      <Example name="Pictures" row>
        {Object.entries(pictures).map(([name, picture]) => (
          <Labelled key={name} name={name}>
            {picture}
          </Labelled>
        ))}
      </Example>
      <Example name="Animations" row>
        {animations.map(([name, source, width, height]) => (
          <Labelled key={name} name={name}>
            <AnimationView source={source} style={[styles.animation, { width, height }]} />
          </Labelled>
        ))}
      </Example>
      <Example name="TooltipBackground">
        {Object.values(TooltipsNamesEnum).map((name) => (
          <View key={name} style={styles.balloon}>
            <TooltipBackground name={name} />
          </View>
        ))}
      </Example>
      <Example name="PartnerLogo">
        {partners.map((partner) => (
          <PartnerLogo key={partner} partner={partner} width={287} height={78} />
        ))}
      </Example>
    </>
  )
}

/**
 * Width and height of an animation are missing here because they come with its row in
 * `animations`.
 */
const styles = StyleSheet.create({
  balloon: { height: 125, backgroundColor: btnDisabled },
  animation: { backgroundColor: grdSplash[0] },
})
