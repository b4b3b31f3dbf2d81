/*
 * Draws one card of a two-column grid: a picture with its shade, a play button over it, the name
 * beside the price, a pencil button and a badge. The position in the list decides the left margin,
 * and the shared card sizes decide the rest. Both buttons answer with the index instead of the
 * template, so a parent can hand the same two functions to each card and memo can skip those whose
 * props did not change. The price is drawn apart, because zero, a positive number and anything
 * else each look different.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CoinIcon } from '@/components/art/CoinIcon'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import { Text } from '@/components/Text'
import { accentDefault, black, black25, btnDisabled, white } from '@/components/tokens'
import { NewBadge } from '@/components/widgets/NewBadge'
import { useTranslation } from '@/localization/translate'
import { Picture } from '@/platform/views/Picture'
import { StillDrawing } from '@/platform/views/StillDrawing'
import { Defs, LinearGradient, Rect, Stop, Svg } from '@/platform/views/svg'
import { PlayButton } from '../PlayButton'
import {
  CARD_BORDER_RADIUS,
  CARD_HORIZONTAL_SPACING,
  CARD_VERTICAL_SPACING,
  MARGIN,
  TEMPLATE_PLAY_ICON_SIZE,
  useCardsSizes,
} from '../useCardsSizes'

interface TemplateListItemProps {
  /** Its place in the list, which has two columns. */
  index: number
  thumbnail: string
  /**
   * Null leaves the text empty, and the pencil is then announced by the word for editing alone.
   */
  name: string | null
  /**
   * Exactly 0 gets a label in words, more than 0 gets the number with a coin, and anything else
   * draws nothing.
   */
  priceGems: number
  /**
   * A number counts as a flag here: 0 hides the badge, any other number except NaN shows it.
   */
  isNew: boolean | number
  /**
   * Keep the function the same between renders: a new one on each render of the parent would make
   * memo useless for the whole list.
   */
  onPlay: (index: number) => void
  onPressEdit: (index: number) => void
}

/** What a film can be made from: its preview, its price, and the way to a film of one's own. */
export const TemplateListItem = memo(function TemplateListItem(props: TemplateListItemProps) {
  const { index, thumbnail, name, priceGems, isNew, onPlay, onPressEdit } = props
  const { t } = useTranslation()
  const sizes = useCardsSizes()
  const picture = { width: sizes.TEMPLATE_IMAGE_WIDTH, height: sizes.TEMPLATE_IMAGE_HEIGHT }

  // An even index is the left column and stands MARGIN from the edge; an odd one stands
  // CARD_HORIZONTAL_SPACING from its neighbour. In a window 390 wide a card is 167.5, so a row
  // takes 15 + 167.5 + 25 + 167.5 = 375 and leaves the same 15 at the right.
  return (
    <View
      testID={`studio_template_${index}`}
      style={[
        styles.card,
        { width: sizes.CARD_SIZE_TEMPLATE_LARGE_WIDTH, marginLeft: index % 2 ? CARD_HORIZONTAL_SPACING : MARGIN },
      ]}
    >
      <View style={[styles.picture, picture]}>
        <Picture address={getCachedUrl(thumbnail)} />
        <StillDrawing name="shade of a template" style={StyleSheet.absoluteFill}>
          <Shade />
        </StillDrawing>
      </View>
      <PlayButton
        name={name}
        size={TEMPLATE_PLAY_ICON_SIZE}
        reach={15}
        style={[styles.play, { top: sizes.TEMPLATE_PLAY_POSITION }]}
        onPress={() => onPlay(index)}
      />
      <View style={styles.row}>
        <Text variant="semiBold14" numberOfLines={3} style={styles.name}>
          {name}
        </Text>
        <Price gems={priceGems} />
      </View>
      <CustomPressable
        aria-label={[t('edit'), name].filter(Boolean).join(' ')}
        buttonStyle={styles.edit}
        onPress={() => onPressEdit(index)}
      >
        <StillDrawing name="pencil of a template">
          <LineIcon name="pencil" color={white} />
        </StillDrawing>
      </CustomPressable>
      <NewBadge showBadge={!!isNew} />
    </View>
  )
})

/** Nothing where the price is not known. */
function Price({ gems }: { gems: number }) {
  const { t } = useTranslation()
  // This has to come before the next check, which would otherwise swallow the zero as well.
  if (gems === 0) {
    return (
      <Text variant="bold12" numberOfLines={1} style={styles.free}>
        {t('zeroPriceLabel')}
      </Text>
    )
  }
  // Written as a negation so that undefined and NaN end here too: both fail every comparison, and
  // "gems <= 0" would let them through to be drawn with a coin.
  if (!(gems > 0)) return null
  return (
    <View style={styles.price}>
      <Text variant="semiBold16">{gems}</Text>
      <StillDrawing name="coin of a template">
        <CoinIcon width={17} height={17} />
      </StillDrawing>
    </View>
  )
}

/** Lets white signs be seen on a white picture. */
const Shade = () => (
  <Svg width="100%" height="100%" aria-hidden>
    <Defs>
      <LinearGradient id="template-shade" x1={0} y1={0} x2={0} y2={1}>
        <Stop offset={0.3} stopColor={black} stopOpacity={0.25} />
        <Stop offset={1} stopColor={black} stopOpacity={0} />
      </LinearGradient>
    </Defs>
    <Rect width="100%" height="100%" fill="url(#template-shade)" />
  </Svg>
)

/**
 * The play button has only a top, taken from the sizes; alignItems of the card centres it from
 * side to side, although it is absolute.
 */
const styles = StyleSheet.create({
  card: { marginTop: CARD_VERTICAL_SPACING, alignItems: 'center', borderRadius: CARD_BORDER_RADIUS },
  picture: {
    marginBottom: MARGIN - 5,
    overflow: 'hidden',
    borderWidth: 3,
    borderColor: white,
    borderRadius: CARD_BORDER_RADIUS,
    backgroundColor: btnDisabled,
  },
  play: { position: 'absolute' },
  row: { flexDirection: 'row', gap: 6, width: '100%' },
  name: { flex: 1, lineHeight: 17 },
  free: { flexShrink: 1, lineHeight: 17, textTransform: 'uppercase', color: accentDefault },
  price: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 7 },
  edit: { position: 'absolute', top: 4, right: 4, width: 36, height: 36, borderRadius: 18, backgroundColor: black25 },
})
