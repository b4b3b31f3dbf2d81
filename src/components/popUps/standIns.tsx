/*
 * Small pictures made from existing icons or a plain box; the props for another look are accepted
 * but change nothing.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { HeartSad } from '../icons/HeartSad'
import { Icon } from '../icons/Icon'
import { albm1 } from '../tokens'

export const PandaArt = (_: { shockPanda?: boolean }) => <Icon name="tooltip-panda" />
export const HeartArt = (_: { oneEye?: boolean }) => <HeartSad />
export const NotificationPromptArt = () => <Icon name="tooltip-panda" />
export const InviteSentArt = () => <HeartSad />
/**
 * The colour comes after the caller's style and so wins over its background.
 */
export const AccessToMedia = ({ style }: { style: StyleProp<ViewStyle> }) => (
  <View style={[style, { backgroundColor: albm1 }]} />
)
