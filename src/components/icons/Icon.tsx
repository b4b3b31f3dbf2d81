/*
 * Turns a name into a drawing and puts it in a View. The table of drawings is also the source of
 * the type of names, so the two stay in step. Whatever isn't the name or the container's style
 * goes on to the drawing, which takes from it what it can use.
 */
import { type ComponentType, memo } from 'react'
import { type ColorValue, type StyleProp, View, type ViewStyle } from 'react-native'
import { Panda1TooltipIcon } from '../art/Panda1TooltipIcon'
import { ArrowDownIcon } from './drawings/ArrowDownIcon'
import { CameraIcon } from './drawings/CameraIcon'
import { CheckmarkIcon } from './drawings/CheckmarkIcon'
import { CrossIcon } from './drawings/CrossIcon'
import { EyeClosedIcon } from './drawings/EyeClosedIcon'
import { EyeOpennedIcon } from './drawings/EyeOpennedIcon'
import { HeartBiteSadIcon } from './drawings/HeartBiteSadIcon'
import { HeartSmall } from './drawings/HeartSmall'
import { LampIcon } from './drawings/LampIcon'
import { MagicWandLayer } from './drawings/MagicWandLayer'
import { SkeletonTextIcon } from './drawings/SkeletonTextIcon'
import { ToasterBrokenIcon } from './drawings/ToasterBrokenIcon'
import { ToasterIntactIcon } from './drawings/ToasterIntactIcon'
import { WelcomeScreenBackground } from './drawings/WelcomeScreenBackground'
import { Warning } from './Warning'

/**
 * A new entry here becomes a valid name by itself. The panda and the warning are wrapped in
 * functions that take no props, so a size or colour given to Icon doesn't reach them.
 */
const drawings = {
  camera: CameraIcon,
  checkmark: CheckmarkIcon,
  'eye-closed': EyeClosedIcon,
  'eye-openned': EyeOpennedIcon,
  cross: CrossIcon,
  'heart-bite-sad': HeartBiteSadIcon,
  'heart-small': HeartSmall,
  lamp: LampIcon,
  'magic-wand-layer': MagicWandLayer,
  'skeleton-text': SkeletonTextIcon,
  'toaster-broken': ToasterBrokenIcon,
  'toaster-intact': ToasterIntactIcon,
  'tooltip-panda': () => <Panda1TooltipIcon />,
  'warning-triangle': () => <Warning />,
  'welcome-screen-background': WelcomeScreenBackground,
  'arrow-down': ArrowDownIcon,
}

/**
 * Derived from the keys, so removing or renaming one makes its typed uses fail to compile.
 */
export type IconNameType = keyof typeof drawings

interface IconPropsType {
  name: IconNameType
  width?: number
  height?: number
  fill?: ColorValue
  stroke?: ColorValue
  containerStyle?: StyleProp<ViewStyle>
}

/** A drawing by its name. Each takes what makes sense for it: illustrations keep their colours and sizes. */
export const Icon = memo(function Icon({ name, containerStyle = {}, ...options }: IconPropsType) {
  // The shared type has only optional props, which lets drawings that take none, or just a few,
  // stand in the same table. A name from outside the type would give undefined here, and React
  // can't render that.
  const Drawing: ComponentType<Omit<IconPropsType, 'name' | 'containerStyle'>> = drawings[name]
  return (
    <View style={containerStyle}>
      <Drawing {...options} />
    </View>
  )
})
