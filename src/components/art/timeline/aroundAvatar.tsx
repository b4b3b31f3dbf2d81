/*
 * Draws two decorations to be laid over an avatar; neither paints a background, so the avatar
 * shows through between the figures. The first places three relatives in round pictures, a bird
 * with a letter and some sparks around it. The second sets a panda head at the top, a map at the
 * lower left and a magnifying glass at the lower right. Positions are fixed for an avatar of 156,
 * so another avatar size needs the whole picture scaled. Props of the caller come last and
 * override the defaults.
 */
import { heart, star } from '@/assets/outlines'
import { amber, cream, ink, lavender, leaf, lilac, peach, rose, sky, white } from '@/assets/palette'
import { Circle, G, Path, Svg, type SvgProps } from '@/platform/views/svg'
import { Bird } from '../characters/Bird'
import { PandaHead } from '../characters/Panda'
import { Person } from '../characters/Person'
import { Envelope } from '../things/Envelope'
import { Sparks } from '../things/Sparks'
import { Tile } from '../things/Tile'

/** Lies over an avatar of 156 whose lower edge is the picture's: the family gathers around the child. */
export const InviteReminderAvatar = (surface: SvgProps) => (
  <Svg width={330} height={198} viewBox="0 0 330 198" aria-hidden {...surface}>
    <Sparks
      at={[
        ['heart', 98, 24, 0.24],
        ['star', 236, 20, 0.24],
        ['heart', 312, 92, 0.2],
        ['star', 14, 100, 0.2],
      ]}
    />
    <Guest x={50} y={64} radius={27} air={lavender}>
      <Person who="grandma" mood="joyful" transform="translate(0 7) scale(0.48)" />
    </Guest>
    <Guest x={280} y={58} radius={27} air={sky}>
      <Person who="daddy" mood="joyful" transform="translate(0 6) scale(0.48)" />
    </Guest>
    <Guest x={294} y={142} radius={24} air={peach}>
      <Person who="mommy" transform="translate(0 6) scale(0.42)" />
    </Guest>
    <G transform="translate(44 148)">
      <Envelope transform="translate(4 22) rotate(-8) scale(0.62)" />
      <Bird transform="translate(0 -14) scale(0.5)" flies mood="joyful" />
    </G>
    <Path d={heart} fill={rose} stroke={ink} strokeWidth={9} transform="translate(228 176) rotate(12) scale(0.34)" />
  </Svg>
)

/**
 * One round portrait beside the avatar.
 */
interface GuestProps {
  /**
   * The middle of the portrait, in the space of the whole picture.
   */
  x: number
  y: number
  /**
   * Of the picture without its white rim, which adds 4.
   */
  radius: number
  air: string
  /**
   * Drawn from the middle of the portrait, and cut off at its round edge.
   */
  children: React.ReactNode
}

/**
 * A tile twice the radius wide, with corners of that radius, is a circle. With radius 27 the tile
 * is 54 wide on a disc of 31, so the guest at x 50 reaches from 19 to 81. That clears an avatar of
 * 156 centred in the width of 330, which would begin at 87. As a constant used above its own line,
 * it is read when the picture renders.
 */
const Guest = ({ x, y, radius, air, children }: GuestProps) => (
  <G transform={`translate(${x} ${y})`}>
    <Circle r={radius + 4} fill={white} />
    <Tile width={radius * 2} height={radius * 2} radius={radius} air={air}>
      {children}
    </Tile>
  </G>
)

/** Lies over an avatar of 156 in its middle: the panda looks over it with a treasure map. */
export const InvitePavrinAvatar = (surface: SvgProps) => (
  <Svg width={270} height={270} viewBox="0 0 270 270" aria-hidden {...surface}>
    <PandaHead transform="translate(135 46) scale(0.74)" look={[0, 1]} />
    <Sparks
      at={[
        ['star', 48, 64, 0.3],
        ['star', 224, 70, 0.24],
        ['heart', 28, 134, 0.22],
        ['heart', 246, 142, 0.24],
      ]}
    />
    <G stroke={ink} strokeWidth={2.8} strokeLinecap="round" strokeLinejoin="round">
      <G transform="translate(62 220) rotate(-10)">
        <Path d="M-42 -24L-14 -30L14 -22L42 -28V22L14 28L-14 20L-42 26Z" fill={cream} />
        <Path d="M-14 -30V20M14 -22V28" fill="none" strokeWidth={2} opacity={0.35} />
        <Path
          d="M-32 12C-24 -4 -12 10 -4 -4C2 -14 12 -4 20 -10"
          fill="none"
          stroke={lilac}
          strokeDasharray={[1, 7]}
          strokeWidth={3.4}
        />
        <Path d="M24 -18L34 -8M34 -18L24 -8" fill="none" stroke={rose} strokeWidth={4} />
        <Path d="M-34 -14C-28 -20 -24 -10 -20 -16" fill="none" stroke={leaf} strokeWidth={3.4} />
      </G>
      <G transform="translate(212 214) rotate(-38)">
        <Path d="M0 24V46" fill="none" strokeWidth={11} />
        <Path d="M0 26V44" fill="none" stroke={amber} strokeWidth={5} />
        <Circle r={24} fill={sky} fillOpacity={0.75} />
        <Path d="M-14 -6C-12 -12 -8 -15 -3 -16" fill="none" stroke={white} strokeWidth={4} />
      </G>
      <Path d={star} fill={amber} strokeWidth={8} transform="translate(212 212) rotate(10) scale(0.3)" />
    </G>
  </Svg>
)
