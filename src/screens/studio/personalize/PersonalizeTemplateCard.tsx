/*
 * Shows one row with the thumbnail, name and price of a template, where a press on the thumbnail
 * opens the video player. It keeps no state: the template and the price come from
 * PersonalizeScreen, which takes both from useOrder.
 */
import { useNavigation } from '@react-navigation/native'
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CoinIcon } from '@/components/art/CoinIcon'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { StudioPlayIcon } from '@/components/icons/player/StudioPlayIcon'
import { Text } from '@/components/Text'
import { btnDisabled, foldersDefault, HIT_SLOP, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import type { StudioTemplate } from '@/store'

/** Says what is being filled in and what it costs, and plays its preview. */
export const PersonalizeTemplateCard = memo(function PersonalizeTemplateCard(props: {
  template: StudioTemplate
  /**
   * Passed apart from the template and drawn as it comes, so the caller has to work it out.
   */
  price: number
}) {
  const { template, price } = props
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Without a video a press does nothing, although the thumbnail and its play icon are still
  // drawn. The player is told to hide its bottom button.
  const play = () => {
    if (template.videoUrl) navigation.navigate('VideoPlayerModal', { template, shouldHideBottomButton: true })
  }

  // The button speaks for the picture, which therefore has an empty label of its own. A missing
  // name becomes an empty string, as otherwise the word undefined would be read out.
  return (
    <View style={styles.card}>
      <CustomPressable
        aria-label={`${t('playFilm')} ${template.name ?? ''}`}
        hitSlop={HIT_SLOP.small}
        buttonStyle={styles.picture}
        onPress={play}
      >
        <Image
          source={getCachedUrl(template.thumbnail)}
          accessibilityLabel=""
          contentFit="cover"
          style={StyleSheet.absoluteFill}
        />
        <View>
          <StudioPlayIcon isFilled width={24} height={24} />
        </View>
      </CustomPressable>
      <Text variant="bold16" numberOfLines={2} style={styles.name}>
        {template.name}
      </Text>
      <Text variant="semiBold12">{price}</Text>
      <CoinIcon width={25} height={25} />
    </View>
  )
})

/**
 * The picture, 46 high, leaves 7 above and below in a row of 60, and two lines of the name take
 * 40. The name has flex 1 and fills what is left, which pushes price and coin to the right edge.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 60,
    paddingHorizontal: 15,
    backgroundColor: foldersDefault,
  },
  picture: {
    width: 46,
    height: 46,
    overflow: 'hidden',
    borderWidth: 2,
    borderColor: white,
    borderRadius: 10,
    backgroundColor: btnDisabled,
  },
  name: { flex: 1, marginLeft: 4, lineHeight: 20 },
})
