/*
 * Draws one book as a card with its picture, texts and price. The whole card takes the press and
 * hands the complete product back to the parent; the pill at the bottom has no handler of its own.
 * Card and picture share one width, worked out once when the module loads.
 */
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { accentDefault, btnDisabled, DeviceMetrics, foldersDefault, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import type { PhotobookProduct } from '@/workflows/studio/photobook'

interface ProductCardProps {
  item: PhotobookProduct
  /**
   * Joined directly to `item.thumbnail`, so a slash between them must already be in one of the
   * two.
   */
  baseUrl: string
  onPress: (item: PhotobookProduct) => void
}

/** A book that can be printed. */
export function ProductCard({ item, baseUrl, onPress }: ProductCardProps) {
  // The price is the first entry of `payment.prices`. With an empty list `?.` passes undefined to
  // the translation instead of throwing.
  const { t } = useTranslation()
  return (
    <CustomPressable pressedOpacity={0.6} buttonStyle={styles.card} onPress={() => onPress(item)}>
      <Image source={baseUrl + item.thumbnail} accessibilityLabel="" contentFit="cover" style={styles.picture} />
      <View style={styles.texts}>
        <Text variant="bold14" numberOfLines={3} style={[styles.line, styles.name]}>
          {item.name}
        </Text>
        <Text variant="bold14" numberOfLines={3} style={[styles.line, styles.description]}>
          {item.description}
        </Text>
        <Text variant="bold14" style={[styles.line, styles.price]}>
          {t('photobook.price', { currency: item.currency.left, price: item.payment.prices[0]?.price })}
        </Text>
      </View>
      <View style={styles.pill}>
        <Text variant="bold14">{t('Create')}</Text>
      </View>
    </CustomPressable>
  )
}

/**
 * The 45 is three times 15: the left padding of the list and the right margin of two cards. A
 * window 375 wide gives (375 - 45) / 2 = 165, and a picture about 114 high.
 */
const width = (DeviceMetrics.window.width - 45) / 2

const styles = StyleSheet.create({
  card: {
    width,
    justifyContent: 'flex-start',
    marginRight: 15,
    marginBottom: 20,
    paddingBottom: 13,
    borderRadius: 8,
    backgroundColor: white,
  },
  picture: {
    width,
    height: width / 1.45,
    marginBottom: 8,
    borderTopLeftRadius: 7.8,
    borderTopRightRadius: 7.8,
    backgroundColor: btnDisabled,
  },
  texts: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 10 },
  line: { marginBottom: 8, lineHeight: 17, textAlign: 'center' },
  name: { marginVertical: 5 },
  description: { opacity: 0.5 },
  price: { marginTop: 'auto', color: accentDefault },
  pill: {
    height: 34,
    justifyContent: 'center',
    paddingHorizontal: 22,
    borderRadius: 17,
    backgroundColor: foldersDefault,
  },
})
