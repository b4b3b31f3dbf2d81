/*
 * Draws the highlighted product as a large banner that is one single button. A press goes straight
 * to openFeatured with header_item as the source, without the modal that the grid items open. The
 * layers depend on their order: picture first, then the shade, then logo, title and link text on
 * top.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ArrowBold } from '@/components/icons/ArrowBold'
import { Text } from '@/components/Text'
import { black, btnDisabled, DeviceMetrics, white } from '@/components/tokens'
import { withSubjectName } from '@/formats/subjectName'
import { Image } from '@/platform/views/Image'
import { type AdsProduct, useCustomSelector } from '@/store'
import { BrandLogo } from '../BrandLogo'
import { openFeatured } from './openFeatured'

/** The product that the tab begins with. */
export function FeaturedProductsListHeader({ item }: { item: AdsProduct }) {
  // The name from the store is put into the title when it is drawn, so a changed name shows
  // without loading the product again.
  const name = useCustomSelector((state) => state.baby_name)
  return (
    <CustomPressable
      pressedOpacity={0.85}
      buttonStyle={styles.banner}
      onPress={() => openFeatured(item, 'header_item')}
    >
      <Image source={item.background} accessibilityLabel="" contentFit="cover" style={StyleSheet.absoluteFill} />
      <LinearGradient colors={[white, black]} style={styles.shade} />
      <BrandLogo address={item.brandThumb} name={item.brandName} />
      <Text variant="bold22" style={styles.title}>
        {withSubjectName(item.title, name)}
      </Text>
      <View style={styles.link}>
        <Text variant="semiBold16" style={styles.white}>
          {item.ctcTitle}
        </Text>
        <ArrowBold stroke={white} />
      </View>
    </CustomPressable>
  )
}

/**
 * The height equals the window width: at 390 the banner is 390 tall, and 360 wide inside the
 * list's side padding of 15. The overflow setting cuts the picture and shade to the rounded
 * corners.
 */
const styles = StyleSheet.create({
  banner: {
    height: DeviceMetrics.window.width,
    marginBottom: 20,
    padding: 20,
    alignItems: 'flex-start',
    justifyContent: 'flex-end',
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: btnDisabled,
  },
  shade: { ...StyleSheet.absoluteFill, opacity: 0.2 },
  title: { marginTop: 12, lineHeight: 27, color: white },
  link: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 6 },
  white: { color: white },
})
