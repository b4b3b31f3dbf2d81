/*
 * Draws the bird directly with react-native-svg and with colours of its own, without the shared
 * characters. The order of layers matters: the shadow and legs lie below the body, the belly and
 * the gleam lie on it, and the beak, eye, wing and speech bubble come last. The caller's props
 * follow the defaults and so replace them.
 */
import Svg, { Ellipse, G, Path, type SvgProps } from 'react-native-svg'

/**
 * Used for the outlines, the note and, at a quarter of its strength, the shadow, so a change here
 * shows in all of them.
 */
const ink = '#251934'

/** A small bird sings, and its song hangs in the air. */
export const SingingBirdWithShadow = (surface: SvgProps) => (
  <Svg width={57} height={56} viewBox="0 0 57 56" aria-hidden {...surface}>
    <Ellipse cx={26} cy={52} rx={17} ry={2.6} fill={ink} fillOpacity={0.25} />
    <G stroke={ink} strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M20.5 44V50.5M17.5 50.5H22.5M30 44V50.5M27 50.5H32" fill="none" />
      <Path d="M9 33C4.5 32 2 29 1.5 26C5 24.5 10 26 12 29Z" fill="#E1A592" />
      <Path d="M25 12C35.5 12 42 19.5 42 29C42 38.5 35 45 25 45C15 45 8 38.5 8 29C8 19.5 15 12 25 12Z" fill="#EFA79D" />
      <Path d="M22.5 12.5C20 9.5 22 6.5 24 8C25 5.5 28.5 7 26.5 12" fill="#EFA79D" />
    </G>
    <Path
      d="M27 27C34 25 40 29 40 34.5C38 40.5 32.5 44 25 44C20.5 44 17.5 42.5 16.5 40C18.5 33 22 28.5 27 27Z"
      fill="#FFEED3"
    />
    <Path d="M12.5 22C14 18.5 16.5 16.5 19.5 15.5" stroke="#FFFFFF" strokeWidth={2} strokeLinecap="round" fill="none" />
    <G stroke={ink} strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M38 20.5L46.5 17.5C46 20 44.5 22 42 23.5L46 27C43.5 28 41 27.5 38.5 26Z" fill="#FFC060" />
      <Path d="M28 21.5C29 19.5 32 19.5 33 21.5" fill="none" />
      <Path d="M10.5 27C16 25 22 28 22 33C18 37 12.5 36 10.5 32.5Z" fill="#E1A592" />
      <Path
        d="M43 2.5H51C53 2.5 54.5 4 54.5 6V10C54.5 12 53 13.5 51 13.5H47L43.5 16.5V13.5H43C41 13.5 39.5 12 39.5 10V6C39.5 4 41 2.5 43 2.5Z"
        fill="#FFFFFF"
      />
      <Path d="M45.5 10.2V5.8L49.5 5V9.4" fill="none" />
    </G>
    <G fill={ink}>
      <Ellipse cx={44.7} cy={10.2} rx={1.3} ry={1} />
      <Ellipse cx={48.7} cy={9.4} rx={1.3} ry={1} />
    </G>
  </Svg>
)
