/*
 * Draws the pictures for the photo permission sheets out of icons, art and plain views. Two of
 * them share a frame with photos on top, and all three use the same labelled bar to stand for a
 * choice. The labels are translated, while the sizes are mostly scaled to the screen. Nothing in
 * them can be pressed.
 */
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { AccessToMediaArt } from '../art/AccessToMediaArt'
import { Icon } from '../icons/Icon'
import { Text } from '../Text'
import {
  accentDefault,
  bgDefault,
  btnDisabled,
  FONT_MONTSERRAT,
  horizontalScale,
  verticalScale,
  white,
} from '../tokens'

/** The system's choices, with the one that the app asks for in colour. */
export function MediaPermissionIcon() {
  const { t } = useTranslation()
  return (
    <FramedPhotos>
      <View style={styles.choices}>
        <Choice text={t('limitedAccess')} />
        <Choice text={t('allowFullAccess')} isChosen />
        <Choice text={t('dontAllow')} />
      </View>
    </FramedPhotos>
  )
}

/** Access to some photos only, with a warning. */
export function PermissionsImagesLimitedImage() {
  // The bar hangs over the strip's lower edge. Before scaling, the strip is 61 high and the bar
  // 46, placed 16 below the edge, so the bar starts 31 from the strip's top. The strip's bottom
  // margin keeps room for the overhang.
  const { t } = useTranslation()
  return (
    <FramedPhotos>
      <View style={styles.strip}>
        <Icon name="skeleton-text" />
        <View style={styles.limited}>
          <Choice text={t('limitedAccess')} isChosen height={46}>
            <Icon name="warning-triangle" containerStyle={styles.hangingWarning} />
          </Choice>
        </View>
      </View>
    </FramedPhotos>
  )
}

/** No access at all. */
export function PermissionsImagesDontAllowImage() {
  // The two plain rows share the height that the bar leaves. Before scaling that is 144 less 20 of
  // padding, 16 of gaps and 40 for the bar: 68, or 34 for each row. The icons above overlap the
  // panel by 6, and their `zIndex` keeps them in front.
  const { t } = useTranslation()
  return (
    <View style={styles.refusal}>
      <View style={styles.mourners}>
        <Icon name="heart-bite-sad" />
        <Icon name="camera" containerStyle={styles.camera} />
      </View>
      <View style={styles.panel}>
        <View style={styles.panelRow}>
          <Icon name="skeleton-text" />
        </View>
        <Choice text={t('noAccess')} isChosen height={40}>
          <Icon name="warning-triangle" containerStyle={styles.warning} />
        </Choice>
        <View style={styles.panelRow}>
          <Icon name="skeleton-text" />
        </View>
      </View>
    </View>
  )
}

/**
 * The height follows from the width in the ratio 137 to 207, so the art keeps its shape on any
 * screen. The rounded corners need the clipping of the view around it.
 */
const FramedPhotos = ({ children }: PropsWithChildren) => (
  <View style={styles.frame}>
    <View style={styles.photos}>
      <AccessToMediaArt width={photosWidth} height={(photosWidth * 137) / 207} />
    </View>
    {children}
  </View>
)

/**
 * Needed twice above, for the width itself and for the height derived from it.
 */
const photosWidth = horizontalScale(207)

/**
 * `height` is given before scaling; `Choice` passes it through `verticalScale`. Children are the
 * sign that is laid over the bar.
 */
interface ChoiceProps extends PropsWithChildren {
  text: string
  isChosen?: boolean
  height?: number
}

/**
 * The chosen colour comes last in the style array and so wins over the grey one. With a child, the
 * text gets more padding on the right, 28 against 4, since the absolutely placed sign takes up no
 * room of its own.
 */
const Choice = ({ text, isChosen = false, height = 30, children }: ChoiceProps) => (
  <View style={[styles.choice, { height: verticalScale(height) }, isChosen && styles.chosen]}>
    <Text style={[styles.choiceText, !!children && styles.besideSign]}>{text}</Text>
    {children}
  </View>
)

/**
 * The negative offsets let signs and icons stick out over their neighbours. Only `photos` clips
 * what it holds, so the warnings can hang over the right edge of their bars.
 */
const styles = StyleSheet.create({
  frame: { padding: horizontalScale(10), borderRadius: 14, backgroundColor: btnDisabled },
  photos: { borderRadius: 8, overflow: 'hidden' },
  choices: {
    gap: verticalScale(6),
    marginTop: verticalScale(10),
    padding: horizontalScale(8),
    borderRadius: 8,
    backgroundColor: bgDefault,
  },
  choice: { alignItems: 'center', justifyContent: 'center', borderRadius: 6, backgroundColor: btnDisabled },
  chosen: { backgroundColor: accentDefault },
  choiceText: {
    fontFamily: FONT_MONTSERRAT.BOLD,
    fontSize: horizontalScale(14),
    color: white,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  besideSign: { paddingRight: 28, paddingLeft: 4 },

  strip: {
    height: verticalScale(61),
    marginTop: verticalScale(10),
    marginBottom: verticalScale(14),
    paddingTop: verticalScale(8),
    alignItems: 'center',
    borderRadius: 8,
    backgroundColor: white,
  },
  limited: { position: 'absolute', left: 0, right: 0, bottom: -verticalScale(16) },
  hangingWarning: { position: 'absolute', right: -23 },

  refusal: { alignItems: 'center' },
  mourners: { flexDirection: 'row', alignItems: 'flex-end', marginBottom: -6, zIndex: 1 },
  camera: { marginLeft: -15 },
  panel: {
    width: horizontalScale(224),
    height: verticalScale(144),
    padding: 10,
    gap: 8,
    borderRadius: 14,
    backgroundColor: btnDisabled,
  },
  panelRow: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 8, backgroundColor: white },
  warning: { position: 'absolute', right: -25 },
})
