/*
 * Shows one product from the mailbox as a modal and sends the reader on to its page. The parent
 * owns whether it is shown: the cross and the modal's own closing both report false through
 * closeModal, and nothing here hides it. One name, worked out once, goes into the title and the
 * description, and the title also serves as the modal's label. The card in the middle scrolls,
 * while the row of images above it and the button below it stay in place.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { Screens } from '@/analytics/names'
import { CrossButton } from '@/components/buttons/CrossButton'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Modal } from '@/components/modals/Modal'
import { RichText } from '@/components/RichText'
import { Text } from '@/components/Text'
import { bgDarkBlured, DeviceMetrics, textStyles, white } from '@/components/tokens'
import { withSubjectName } from '@/formats/subjectName'
import { Image } from '@/platform/views/Image'
import { type AccountActivity, useCustomSelector } from '@/store'
import { handleProductRecommendationAnalytics, openProductUrl, ProductAction } from '@/workflows/discover/productLinks'
import { describe } from './describe'

interface RecommendationModalProps {
  visible: boolean
  closeModal: (isVisible: false) => void
  recommendation: AccountActivity
}

/** A product that the mailbox tells of, between its brand and the album it goes with. */
export function RecommendationModal({ visible, closeModal, recommendation }: RecommendationModalProps) {
  const { brandName, albumName, albumCardName, productLink, visitBtn } = recommendation
  const babyName = useCustomSelector((state) => state.baby_name)
  // An empty subjectName counts as none here, because of ||, and the name of the current child or
  // pet takes its place.
  const name = recommendation.subjectName || babyName
  // The title is shown by a plain Text, so the name goes in as it was written. The description
  // goes to RichText, which is why it passes through describe, where a name such as "<3" becomes
  // "‹3".
  const title = withSubjectName(recommendation.productTitle, name)
  const close = () => closeModal(false)

  // The click is reported before the link opens. The modal stays as it is, since this does not
  // call close.
  const visit = () => {
    const product = { brandName, albumName, albumCardName }
    handleProductRecommendationAnalytics({ ...product, action: ProductAction.ClickLink, from_source: Screens.MailBox })
    openProductUrl(productLink)
  }

  return (
    <Modal isShown={visible} blur={40} backdropColor={bgDarkBlured} label={title} onClose={close}>
      <View style={styles.content}>
        <View style={styles.signs}>
          <Image source={recommendation.productLogoUrl} accessibilityLabel={brandName ?? ''} style={styles.logo} />
          <View style={styles.album}>
            <Image
              source={recommendation.albumCoverRelatedToProductUrl}
              accessibilityLabel={albumName ?? ''}
              contentFit="contain"
              style={styles.cover}
            />
          </View>
        </View>
        <ScrollView bounces={false} style={styles.card} contentContainerStyle={styles.inside}>
          <Image
            source={recommendation.productThumbnailUrl}
            accessibilityLabel=""
            contentFit="contain"
            style={[styles.picture, { width: side, height: side }]}
          />
          <Text role="heading" variant="extraBold20" style={styles.text}>
            {title}
          </Text>
          <RichText style={[styles.text, styles.description]}>
            {describe(recommendation.productDescription, name)}
          </RichText>
          <CrossButton buttonStyle={styles.cross} onPress={close} />
        </ScrollView>
        <SolidButton title={visitBtn ?? ''} width="100%" color={white} borderColor={null} func={visit} />
      </View>
    </Modal>
  )
}

const { width, height } = DeviceMetrics.window
/**
 * The picture is a square that has to fit both ways. A window of 390 by 844 gives min(260, 281.3)
 * = 260; one of 1024 by 768 gives min(682.7, 256) = 256, so that the text still has room.
 */
const side = Math.min((width * 2) / 3, height / 3)

/**
 * With flexGrow 0 the card is no higher than its content, and maxHeight on the content makes a
 * long one scroll. The album's padding of 9 leaves 56 - 18 = 38 for its cover.
 */
const styles = StyleSheet.create({
  content: { width: '88%', maxHeight: '94%', gap: 16 },
  signs: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  logo: { width: 56, height: 56, borderRadius: 28 },
  album: { width: 56, height: 56, padding: 9, borderRadius: 14, backgroundColor: white },
  cover: { flex: 1 },
  card: { flexGrow: 0, borderRadius: 24, backgroundColor: white },
  inside: { alignItems: 'center', padding: 22, paddingBottom: 28 },
  picture: { marginTop: 8, marginBottom: 16 },
  text: { textAlign: 'center' },
  description: { ...textStyles.medium15, marginTop: 8, lineHeight: 21 },
  cross: { position: 'absolute', top: 12, end: 12 },
})
