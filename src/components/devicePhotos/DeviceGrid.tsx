import { FlashList, type ListRenderItemInfo } from '@shopify/flash-list'
import { type ComponentProps, useCallback, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useAnimatedRef, useScrollOffset } from 'react-native-reanimated'
import { cautionPopUp } from '@/bridge/popUps'
import { someNames } from '@/formats/someNames'
import { useTranslation } from '@/localization/translate'
import { ImportPhotos, type ImportPhotosProps } from '@/platform/media/ImportPhotos'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { DeviceMetrics, white } from '../tokens'
import { useStableCallback } from '../useStableCallback'
import { Preloader } from '../widgets/Preloader'
import { ContentSelectionItem } from './ContentSelectionItem'
import { DateBubble } from './DateBubble'
import { LimitedMediaTip } from './LimitedMediaTip'

interface DeviceGridProps {
  assets: DeviceAsset[]
  /** What can be picked here, the same record each time. */
  mediaTypes: readonly DeviceAsset['mediaType'][]
  isLoading: boolean
  /** Lists what comes after them. */
  loadMore?: () => void
  /** The app may not see any photos. */
  isRefused: boolean
  /** Under which date a photo stands, in seconds: when it was taken, or when it came into an album. */
  dateOf: (asset: DeviceAsset) => number
  /** The picked photos, by their addresses. */
  selected: readonly string[]
  /** The addresses of photos that are where they would go already. */
  marked?: Readonly<Record<string, true>>
  onPress: (asset: DeviceAsset) => void
  onLongPress: (asset: DeviceAsset) => void
  /** Somebody has brought these from elsewhere on the device. */
  onImport?: (assets: DeviceAsset[]) => void
  /** The beginning of the cells' test ids; their position follows. */
  testID: string
  /** Room at its end for what lies over it. */
  bottomSpace: number
  /** How much of that is covered now. */
  coveredHeight?: number
  /** They are on a Timeline already, not on the device. */
  isTimeline?: boolean
}

/** What comes is seen: whoever brings photos looks for them at the top. */
const keepsNoPlace = { disabled: true }
const columns = 3
const rowHeight = DeviceMetrics.window.width / columns

/** The photos and videos of a picker, with their month at its edge to scroll by. Its `key` is the album: each begins at its top. */
export function DeviceGrid(props: DeviceGridProps) {
  const {
    assets,
    isLoading,
    loadMore,
    isRefused,
    dateOf,
    selected,
    marked,
    testID,
    bottomSpace,
    coveredHeight = 0,
    isTimeline = false,
  } = props
  const { t } = useTranslation()
  const press = useStableCallback(props.onPress)
  const longPress = useStableCallback(props.onLongPress)
  const tellOfImport = useStableCallback<Parameters<ImportPhotosProps['onImport']>, void>(
    ({ added, unwanted, unreadable, noRoom, notKept }) => {
      props.onImport?.(added)
      if (unwanted.length) cautionPopUp(t('onlyPhotosHere', { names: someNames(unwanted) }))
      if (unreadable.length) cautionPopUp(t('unreadableFiles', { names: someNames(unreadable) }))
      if (noRoom.length) cautionPopUp(t('noRoomForFiles', { names: someNames(noRoom) }))
      if (notKept.length) cautionPopUp(t('filesNotKept'))
    },
  )
  const scroller = useAnimatedRef<ScrollView>()
  const offset = useScrollOffset(scroller)
  const [height, setHeight] = useState(0)
  const Scroller = useCallback(
    ({ ref, ...props }: ComponentProps<typeof ScrollView>) => (
      <ScrollView
        {...props}
        ref={(view) => {
          if (typeof ref === 'function') ref(view)
          else if (ref) ref.current = view
          if (view) scroller(view)
        }}
      />
    ),
    [scroller],
  )
  const renderItem = useCallback(
    ({ item, index }: ListRenderItemInfo<DeviceAsset>) => {
      return (
        <ContentSelectionItem
          item={item}
          isSelected={selected.includes(item.uri)}
          isMarked={!!marked?.[item.uri]}
          testID={`${testID}_${index}`}
          onPress={press}
          onLongPress={longPress}
        />
      )
    },
    [selected, marked, testID, press, longPress],
  )
  const length = Math.ceil(assets.length / columns) * rowHeight + bottomSpace

  return (
    <View style={styles.grid} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <FlashList
        data={assets}
        extraData={selected}
        maintainVisibleContentPosition={keepsNoPlace}
        onEndReached={loadMore}
        onEndReachedThreshold={3}
        numColumns={columns}
        keyExtractor={({ id }) => id}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: bottomSpace }}
        renderScrollComponent={Scroller}
        renderItem={renderItem}
      />
      {assets.length > 0 && (
        <DateBubble
          scroller={scroller}
          offset={offset}
          height={height}
          coveredHeight={coveredHeight}
          length={length}
          dateAt={(at) => {
            const asset = assets[Math.floor(at / rowHeight) * columns]
            return asset && dateOf(asset)
          }}
        />
      )}
      {isRefused && (
        <View style={StyleSheet.absoluteFill}>
          <LimitedMediaTip />
        </View>
      )}
      <Preloader showPreloader={isLoading && !assets.length} isConfined />
      {!isTimeline && (
        <ImportPhotos
          bottom={coveredHeight + 20}
          title={t('addFromDevice')}
          mediaTypes={props.mediaTypes}
          onBegin={() => scroller.current?.scrollTo({ y: 0 })}
          onImport={tellOfImport}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ grid: { flex: 1, backgroundColor: white } })
