/*
 * Chooses the picture of a mailbox entry by its event type: an avatar for an invitee or a sender,
 * fixed art for a referral or a request to rate, a product with its logo for a recommendation. It
 * keeps no state; everything follows from the item, its place in the list and the sender, if
 * known. Loading a product's picture also reports, through logRecommendation, that the product was
 * shown.
 */
import { StyleSheet, View } from 'react-native'
import { CoinIcon } from '@/components/art/CoinIcon'
import { EnvelopeArt, PandaInCircle, SmilingStar } from '@/components/art/rounds'
import type { KnownPerson } from '@/components/people/usePeople'
import { albm3, albm6, white } from '@/components/tokens'
import { Avatar } from '@/components/widgets/Avatar'
import { AnimationView } from '@/platform/views/AnimationView'
import { Image } from '@/platform/views/Image'
import { type AccountActivity, AccountEventEnum } from '@/store'
import { ProductAction } from '@/workflows/discover/productLinks'
import { logRecommendation } from './useOpenRecommendation'

interface ActivityAccountPictureProps {
  item: AccountActivity
  index: number
  /** Who sent a message. */
  sender?: KnownPerson
}

/** Who or what a matter of the account is about. */
export function ActivityAccountPicture({ item, index, sender }: ActivityAccountPictureProps) {
  // Avatar colours alternate by position: rows 0 and 2 get albm3, row 1 gets albm6. They belong to
  // the place and not to the person, so closing an entry can change the colour of those below.
  const colour = { size: 40, oneBackgroundColor: index % 2 ? albm6 : albm3 }
  switch (item.eventType) {
    case AccountEventEnum.INVITEE_EXPIRED:
      return <Avatar user={{ nickname: item.inviteeName, file_path: item.publisherAvatarUri }} {...colour} />
    // The sender's own picture goes before the one stored with the entry, which is used only if
    // the first is null or undefined. The envelope stays until the message has been seen, and also
    // afterwards if it has no animation.
    case AccountEventEnum.SEND_LOVE:
      return (
        <>
          <Avatar
            user={{ nickname: item.publisherNickname, file_path: sender?.file_path ?? item.publisherAvatarUri }}
            {...colour}
          />
          {item.isSeen && item.loveAnimationUrl ? (
            <View style={[styles.sticker, { backgroundColor: item.loveColorCode ?? undefined }]}>
              <AnimationView source={item.loveAnimationUrl} style={StyleSheet.absoluteFill} />
            </View>
          ) : (
            <EnvelopeArt style={styles.sticker} />
          )}
        </>
      )
    case AccountEventEnum.REFERAL_JOIN:
      return (
        <>
          <PandaInCircle />
          <CoinIcon width={32} height={32} style={styles.coin} />
        </>
      )
    // The uid is the recycling key because the list uses its rows again, and a reused view must
    // not go on showing the previous product. Only the product's picture logs on load; the logo
    // does not.
    case AccountEventEnum.ALBUM_ADD:
      return (
        <View style={styles.product}>
          <Image
            source={item.productThumbnailUrl}
            recyclingKey={item.activityUid}
            accessibilityLabel=""
            contentFit="contain"
            style={styles.productPicture}
            onLoad={() => logRecommendation(item, ProductAction.ShowProduct)}
          />
          <Image source={item.productLogoUrl} accessibilityLabel="" style={[styles.productPicture, styles.logo]} />
        </View>
      )
    case AccountEventEnum.RATE_US:
      return <SmilingStar />
    default:
      // This is a check for the compiler: a new member of the enum without a case above no longer
      // passes. It does nothing at run time.
      item.eventType satisfies never
      return null // only a newer app knows it
  }
}

/**
 * The logo overlaps the product slightly: in the box of 65 the product takes 0 to 32 and the logo
 * 28 to 60.
 */
const styles = StyleSheet.create({
  sticker: { width: 38, height: 38, marginTop: 6, borderRadius: 8, overflow: 'hidden' },
  coin: { marginTop: -5 },
  product: { width: 60, height: 65, alignItems: 'center', borderRadius: 4, backgroundColor: white },
  productPicture: { width: 32, height: 32, borderRadius: 4 },
  logo: { position: 'absolute', bottom: 5 },
})
