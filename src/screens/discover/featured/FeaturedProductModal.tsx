/*
 * Shows one featured product in a modal, with its brand, picture, texts and a button to its page.
 * The product itself is the open state: the modal is shown while there is one, and closing it
 * hands undefined back to the owner through setSelectedProduct. The name from the store goes into
 * both title and description.
 */
import { StyleSheet, View } from 'react-native'
import { CrossButton } from '@/components/buttons/CrossButton'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Modal } from '@/components/modals/Modal'
import { Text } from '@/components/Text'
import { DeviceMetrics, white } from '@/components/tokens'
import { withSubjectName } from '@/formats/subjectName'
import { Image } from '@/platform/views/Image'
import { type AdsProduct, useCustomSelector } from '@/store'
import { BrandLogo } from '../BrandLogo'
import { openFeatured } from './openFeatured'

interface FeaturedProductModalProps {
  /** Nothing while the modal is closed. */
  product?: AdsProduct
  /**
   * Called with undefined here to close; the owner must then pass no product, or the modal stays
   * open.
   */
  setSelectedProduct: (product?: AdsProduct) => void
}

/** A product with all that is said about it. */
export function FeaturedProductModal({ product, setSelectedProduct }: FeaturedProductModalProps) {
  const name = useCustomSelector((state) => state.baby_name)
  // Worked out on closed renders too, when product is undefined, hence the optional access. It
  // serves as both the modal's label and the visible heading.
  const title = withSubjectName(product?.title, name)
  const close = () => setSelectedProduct(undefined)

  return (
    <Modal isShown={!!product} label={title} onClose={close}>
      {product && (
        <View style={styles.card}>
          <View style={styles.top}>
            <BrandLogo address={product.brandThumb} name={product.brandName} />
            <CrossButton onPress={close} />
          </View>
          <Image source={product.productThumb} accessibilityLabel="" contentFit="contain" style={styles.picture} />
          <Text role="heading" variant="bold18" style={styles.text}>
            {title}
          </Text>
          <Text variant="medium14" style={[styles.text, styles.description]}>
            {withSubjectName(product.description, name)}
          </Text>
          <SolidButton
            title={product.ctcTitle}
            width="100%"
            borderColor={null}
            disabled={!product.ctc}
            func={() => openFeatured(product, 'list_item_modal')}
          />
        </View>
      )}
    </Modal>
  )
}

/**
 * A window 390 wide gives a card of 342. The picture has flex: 1 and takes the height the other
 * parts leave, so a longer description makes it smaller rather than the card taller.
 */
const styles = StyleSheet.create({
  card: {
    width: DeviceMetrics.window.width - 48,
    height: 473,
    maxHeight: '94%',
    padding: 20,
    borderRadius: 20,
    backgroundColor: white,
  },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  picture: { flex: 1, marginVertical: 16 },
  text: { textAlign: 'center' },
  description: { marginTop: 8, marginBottom: 20, lineHeight: 20 },
})
