/*
 * Puts a hint's text, and for some hints a panda, on the balloon that belongs to its name.
 * TooltipContent sizes the view with balloonSize, draws the background first and then the layout
 * on top of it. A name without an entry in layouts gets GeneralHint, the only one that reads the
 * optional props; the others take just the text.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { Panda1TooltipIcon } from '../art/Panda1TooltipIcon'
import { TooltipPanda } from '../art/TooltipPanda'
import { RichText } from '../RichText'
import { Text } from '../Text'
import { DeviceMetrics, FONT_MONTSERRAT, textStyles, txtIcnDefault, white } from '../tokens'
import { Markdown } from './Markdown'
import { ALBUMS_CHERRY_BACKGROUND_HEIGHT, type TooltipName, TooltipsNamesEnum } from './names'
import { balloonSize, TooltipBackground } from './TooltipBackground'

interface TooltipContentProps {
  text: string
  tooltipName: TooltipName
  /** The rest is for the tooltips without a layout of their own. */
  withPanda?: boolean
  /** Beside the panda, says that a tap leads on. */
  withNext?: boolean
  /**
   * Comes last in the style list, so it can replace the white of GeneralHint, which would not show
   * on a balloon filled with white.
   */
  textStyles?: StyleProp<TextStyle>
  /** The text stands in the middle of its balloon by itself. */
  textWrapperStyles?: StyleProp<ViewStyle>
}

/** A hint in its balloon. Where and when it shows is up to the screen. */
export function TooltipContent(props: TooltipContentProps) {
  // JSX needs the capital letter to take this as a component. The layouts are made once, outside
  // the render, so a hint isn't mounted anew each time.
  const Layout = layouts[props.tooltipName] ?? GeneralHint
  return (
    <View
      style={[balloonSize(props.tooltipName), props.tooltipName === TooltipsNamesEnum.ALBUMS_CHERRY && styles.cherry]}
    >
      <TooltipBackground name={props.tooltipName} />
      <Layout {...props} />
    </View>
  )
}

const layouts: Partial<Record<TooltipName, typeof GeneralHint>> = {
  // The text goes straight to RichText, without the conversion of ** that Markdown does.
  [TooltipsNamesEnum.FTUE_CONTENT_PICKER]: ({ text }) => (
    <View style={styles.pickerHint}>
      <View>
        <Panda1TooltipIcon />
      </View>
      <RichText style={[styles.text, styles.besidePanda]}>{text}</RichText>
    </View>
  ),
  // Fills what the pointer's padding leaves, 112 - 14 = 98, and centres panda and text in it.
  [TooltipsNamesEnum.FTUE_ALBUMS_NAVIGAION]: ({ text }) => (
    <View style={styles.tabHint}>
      <Panda1TooltipIcon />
      <Markdown style={[styles.text, styles.centred]}>{text}</Markdown>
    </View>
  ),
  // The studio style stands after the common one, so its semi-bold face replaces the medium one.
  [TooltipsNamesEnum.FTUE_PAVRIN_NAVIGAION]: ({ text }) => (
    <View style={styles.tabHint}>
      <Panda1TooltipIcon />
      <Markdown style={[styles.text, styles.centred, styles.studioText]}>{text}</Markdown>
    </View>
  ),
  // Placed by numbers, as this balloon has no padding: it spans 40 to 345 across and 35 to 165
  // down, over a body from 21.5 to 363.5 and 36 to 163. The scale of the outer view shrinks it
  // along with the balloon.
  [TooltipsNamesEnum.ALBUMS_CHERRY]: ({ text }) => (
    <View style={styles.cherryHint}>
      <RichText style={styles.cherryText} tags={cherryTags}>
        {text}
      </RichText>
      <Panda1TooltipIcon style={styles.lifted} />
    </View>
  ),
}

function GeneralHint(props: TooltipContentProps) {
  // Inside this function `textStyles` is the prop and hides the imported table of the same name.
  // As withNext starts as true, a hint with the panda says "Next" unless it is told not to.
  const { text, withPanda = false, withNext = true, textStyles, textWrapperStyles } = props
  const { t } = useTranslation()
  // The fragment leaves "Next" a direct child of the balloon's view, so its top and left count
  // from the balloon's corner and not from the text's wrapper.
  return (
    <>
      <View style={[withPanda ? styles.withPanda : styles.plain, textWrapperStyles]}>
        {withPanda && (
          <View style={styles.panda}>
            <TooltipPanda />
          </View>
        )}
        <Markdown style={[styles.text, styles.light, textStyles]}>{text}</Markdown>
      </View>
      {withPanda && withNext && (
        <Text variant="semiBold14" style={styles.next}>
          {t('Next')}
        </Text>
      )}
    </>
  )
}

/** On a narrow phone the balloon is smaller, so that it ends on the screen. Its pointer stays at the cherry. */
const cherryScale = Math.min(1, (DeviceMetrics.window.width - 98) / 279)

const cherryTags = { bold: { fontSize: 18 }, regular: { fontSize: 14 } }

/**
 * The origin 300, 21 of the cherry style repeats the pointer's tip in TooltipBackground, the one
 * point that scaling doesn't move, so both must change together. A window 320 wide gives a scale
 * of 222 / 279, about 0.8; from 377 on it is 1. The shrinking of the common text style lets it
 * wrap beside the panda.
 */
const styles = StyleSheet.create({
  text: { flexShrink: 1, ...textStyles.medium16, color: txtIcnDefault },
  centred: { textAlign: 'center' },
  light: { color: white },

  pickerHint: { flex: 1, flexDirection: 'row', alignItems: 'center', marginHorizontal: 16 },
  besidePanda: { marginLeft: 16 },

  tabHint: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 4, paddingHorizontal: 16 },
  studioText: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, lineHeight: 22 },

  cherry: { marginTop: -30, right: 5, transformOrigin: [300, 21, 0], transform: [{ scale: cherryScale }] },
  cherryHint: {
    position: 'absolute',
    top: 35,
    right: 20,
    width: 305,
    height: ALBUMS_CHERRY_BACKGROUND_HEIGHT,
    marginHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
  },
  cherryText: { flex: 1, marginRight: 20, ...textStyles.semiBold18, lineHeight: 20 },
  lifted: { marginTop: -20 },

  plain: { flex: 1, justifyContent: 'center', paddingHorizontal: 20 },
  withPanda: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingRight: 16 },
  panda: { marginHorizontal: 10 },
  next: {
    position: 'absolute',
    top: 105,
    left: 250,
    color: txtIcnDefault,
  },
})
