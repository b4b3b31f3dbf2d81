/*
 * Draws one cell of the featured grid, with two separate ways onward. Pressing the picture box
 * hands the product to setSelectedProduct, which opens the modal, while the store link below calls
 * openFeatured directly with list_item as the source. The index only decides on which side the
 * cell leaves room for its neighbour.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { accentDefault, HIT_SLOP } from '@/components/tokens'
import { withSubjectName } from '@/formats/subjectName'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import { type AdsProduct, useCustomSelector } from '@/store'
import { BrandLogo } from '../BrandLogo'
import { openFeatured } from './openFeatured'

interface FeaturedProductsListItemProps {
  /**
   * Its background is used as a colour here, whereas the banner uses the same field as an image
   * source.
   */
  item: AdsProduct
  /** Its place among those in two columns. */
  index: number
  /**
   * It takes part in memo's comparison, so pass a function that keeps its identity; a new one on
   * each render would redraw the cells each time.
   */
  setSelectedProduct: (product: AdsProduct) => void
}

/** A product on a ground of its own colour, with a few words and the way to its shop. */
export const FeaturedProductsListItem = memo(function FeaturedProductsListItem(props: FeaturedProductsListItemProps) {
  const { item, index, setSelectedProduct } = props
  const { t } = useTranslation()
  const name = useCustomSelector((state) => state.baby_name)

  // Even indexes stand in the first column and odd ones in the second: 0 and 2 get styles.first, 1
  // and 3 styles.last. The picture has an empty label, so the box gets the product's title as its
  // own.
  return (
    <View style={[styles.card, index % 2 ? styles.last : styles.first]}>
      <CustomPressable
        aria-label={withSubjectName(item.title, name)}
        pressedOpacity={0.7}
        buttonStyle={[styles.box, { backgroundColor: item.background }]}
        onPress={() => setSelectedProduct(item)}
      >
        <Image
          source={item.productThumb}
          recyclingKey={item.uid}
          accessibilityLabel=""
          contentFit="contain"
          style={styles.picture}
        />
        <BrandLogo address={item.brandThumb} name={item.brandName} style={styles.logo} />
      </CustomPressable>
      <Text variant="medium13" style={styles.words}>
        {withSubjectName(item.description, name)}
      </Text>
      <CustomPressable
        title={t('featuredProducts.goToStoreButtonTitle', { store: item.brandName })}
        hitSlop={HIT_SLOP.regular}
        buttonStyle={styles.link}
        titleStyle={styles.linkTitle}
        onPress={() => openFeatured(item, 'list_item')}
      />
    </View>
  )
})

/** Between the columns, and between the rows. */
const gap = 15

/**
 * Each cell gives half the gap on its inner side, 7.5 and 7.5, which makes 15 between the columns.
 * Start and end, unlike left and right, follow the writing direction.
 */
const styles = StyleSheet.create({
  card: { flex: 1, paddingBottom: gap },
  first: { paddingEnd: gap / 2 },
  last: { paddingStart: gap / 2 },
  box: { width: '100%', aspectRatio: 1, borderRadius: 15, overflow: 'hidden' },
  picture: { width: '62%', height: '62%', marginTop: 22 },
  logo: { position: 'absolute', top: 10, start: 10 },
  words: { marginTop: 10, lineHeight: 18 },
  link: { alignItems: 'stretch', marginTop: 6 }, // each script begins at its own side
  linkTitle: { fontSize: 13, color: accentDefault },
})
