/*
 * Draws one recommended product in one of three forms: a short greeting, the whole card, or a low
 * strip when it is hidden. Which form applies, and whether its menu is open, is decided by the
 * parent; the item keeps no state of its own. Menu actions go back through setMenuOf and
 * setHidden, and the parent then passes changed props. The link to the product is logged first and
 * then opened.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { Screens } from '@/analytics/names'
import { ConfettiAnimation } from '@/assets/animations/celebration/confetti'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { MiniMenuAnimations } from '@/components/miniMenu/configuration'
import { MiniMenuButton } from '@/components/miniMenu/MiniMenuButton'
import { Text } from '@/components/Text'
import { accentDefault, HIT_SLOP, horizontalScale, transparent, verticalScale, white } from '@/components/tokens'
import { NewBadge } from '@/components/widgets/NewBadge'
import { withSubjectName } from '@/formats/subjectName'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import { Image } from '@/platform/views/Image'
import { type RecommendedProduct, useCustomSelector } from '@/store'
import { handleProductRecommendationAnalytics, openProductUrl, ProductAction } from '@/workflows/discover/productLinks'
import { BrandLogo } from '../BrandLogo'

interface ForYouListItemProps {
  item: RecommendedProduct
  /** It greets before it shows itself. */
  isIntroduced: boolean
  /**
   * At most one item has this set, because the parent keeps a single uid for the open menu.
   */
  isMenuOpen: boolean
  /**
   * A uid opens the menu of that item, and undefined closes whichever is open.
   */
  setMenuOf: (uid?: string) => void
  /**
   * The second argument is the state wanted, not the present one.
   */
  setHidden: (item: RecommendedProduct, isHidden: boolean) => void
}

/** A recommended product. One that is hidden leaves a strip behind, from which it can come back. */
export const ForYouListItem = memo(function ForYouListItem(props: ForYouListItemProps) {
  // The props are compared by memo, so opening a menu redraws the item that opens and the one that
  // closes, while the others keep their output.
  const { item, isIntroduced, isMenuOpen, setMenuOf, setHidden } = props
  const name = useCustomSelector((state) => state.baby_name)
  // The hiding hook writes this field as 0 or 1, so it is turned into a boolean before it is used
  // in conditions and negated.
  const isHidden = !!item.isHidden

  // The click is logged before the page opens, under the same source name that the recommendations
  // screen uses.
  const openPage = () => {
    handleProductRecommendationAnalytics({
      action: ProductAction.ClickLink,
      from_source: Screens.ProductRecommendation,
      brandName: item.brandName,
    })
    openProductUrl(item.ctc)
  }
  // One handler serves both menu entries, since it asks for the opposite of what is shown. For a
  // visible item isHidden is false, so setHidden gets true and the card becomes a strip; from the
  // strip it gets false.
  const change = () => {
    if (!isMenuOpen) return // a second tap on the menu that is closing
    setMenuOf(undefined)
    setHidden(item, !isHidden)
  }

  // This return must stay below the hooks. The same item changes from greeting to card, and React
  // needs the same hooks in the same order on both renders.
  if (isIntroduced) return <Introduction item={item} />
  // The badge lies outside the card because it sticks out by 5 on the left, and the card cuts off
  // whatever overflows. The menu button stays in the strip, since it is the way to bring the
  // product back.
  return (
    <View style={styles.place}>
      <View style={[styles.card, isHidden ? styles.strip : styles.whole]}>
        <BrandLogo address={item.brandThumb} name={item.brandName} />
        {!isHidden && (
          <>
            <Image
              source={item.productThumb}
              recyclingKey={item.uid}
              accessibilityLabel=""
              contentFit="contain"
              style={styles.picture}
            />
            <Text role="heading" variant="bold18" style={styles.text}>
              {withSubjectName(item.title, name)}
            </Text>
            <Text variant="medium14" style={[styles.text, styles.description]}>
              {withSubjectName(item.description, name)}
            </Text>
            <CustomPressable
              title={item.ctcTitle}
              hitSlop={HIT_SLOP.big}
              buttonStyle={styles.link}
              titleStyle={styles.linkTitle}
              onPress={openPage}
            />
          </>
        )}
        <MiniMenuButton
          modalState={isMenuOpen}
          setModalState={(isOpen) => setMenuOf(isOpen ? item.uid : undefined)}
          subject={withSubjectName(item.title, name)}
          itemsConfiguration={{
            [isHidden ? 'revealCallback' : 'hideCallback']: change,
            typeOfEnterExitAnimation: MiniMenuAnimations.RIGHT_CORNER,
          }}
          wrapperButtonStyle={styles.menu}
          iconWrapperButtonStyle={styles.menuButton}
        />
      </View>
      <NewBadge showBadge={!item.isSeen && !isHidden} style={styles.badge} />
    </View>
  )
})

/**
 * The logo carries the brand name as its label because no text here names the brand. The confetti
 * plays once.
 */
function Introduction({ item }: { item: RecommendedProduct }) {
  const { t } = useTranslation()
  return (
    <View style={styles.place}>
      <View style={[styles.card, styles.whole, styles.introduction]}>
        <Image
          source={item.brandThumb}
          accessibilityLabel={item.brandName}
          contentFit="contain"
          style={styles.largeLogo}
        />
        <Text variant="bold20" style={styles.text}>
          {t('forYouTab.newProductRecommendationTitle')}
        </Text>
        <View style={styles.confetti}>
          <AnimationView source={ConfettiAnimation} loop={false} style={styles.burst} />
        </View>
      </View>
    </View>
  )
}

/**
 * The strip sets its vertical padding to 0, replacing the card's 16, so that the logo fits its low
 * fixed height. The confetti fills the height at 16 to 9: on a card 385 tall it is about 684 wide,
 * and the card cuts off the sides. It lets touches through.
 */
const styles = StyleSheet.create({
  place: { paddingVertical: horizontalScale(12) },
  card: { padding: 16, borderRadius: 20, backgroundColor: white, overflow: 'hidden' },
  whole: { minHeight: horizontalScale(385), justifyContent: 'space-between' },
  strip: { height: verticalScale(54), paddingVertical: 0, justifyContent: 'center' },
  introduction: { alignItems: 'center', justifyContent: 'center', gap: 24 },
  largeLogo: { width: '50%', aspectRatio: 3 },
  confetti: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'none' },
  burst: { height: '100%', aspectRatio: 16 / 9 },
  picture: { width: '100%', height: horizontalScale(165), marginVertical: 16 },
  text: { textAlign: 'center' },
  description: { marginTop: 8, lineHeight: 20 },
  link: { alignSelf: 'center', marginTop: 16, marginBottom: 8 },
  linkTitle: { fontSize: 16, color: accentDefault },
  menu: { position: 'absolute', top: 8, end: 8 },
  menuButton: { backgroundColor: transparent },
  badge: { top: 0, left: -5, borderColor: white, borderBottomLeftRadius: 0, backgroundColor: accentDefault },
})
