/*
 * Holds the contents of the toasts. ToastHost picks a component by the toast's type, hands it data
 * and id, places it and takes it away when its time is over, so these components only draw. The
 * two that can be pressed navigate and then hide themselves early by their id. Four share the look
 * of Pill, while ExtraToast is a plain dark box.
 */
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { type CardTapItem, hideToast, type ToastData, type ToastType } from '@/bridge/toasts'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SuccessIcon } from '@/components/icons/SuccessIcon'
import { Text } from '@/components/Text'
import { alertDefault, DeviceMetrics, FONT_MONTSERRAT, floatingShadow, txtIcnDefault, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/**
 * The type parameter ties data to the kind of toast, so a component cannot read fields that belong
 * to another kind.
 */
interface ToastProps<T extends ToastType> {
  data: ToastData[T]
  id: string
}

export function CopyToAlbumToast({ data: { item }, id }: ToastProps<'copyToAlbumToast'>) {
  const { t } = useTranslation()

  const open = () => {
    // The order counts: the tab is chosen first and the album opened after it, so that the album
    // is what ends up in view.
    rootNavigate('BrisvaleTab')
    rootNavigate('AlbumCollections', albumOf(item))
    hideToast(id)
  }

  return (
    <Pill onPress={open} action={t('view')} isHigh>
      <Text variant="semiBold14">{t('copiedTo')}</Text>
      <Text variant="semiBold14" style={styles.name} numberOfLines={1}>
        {item.metadata.name}
      </Text>
    </Pill>
  )
}

/**
 * Turns the copied item into the parameters of the album screen. A missing isPublicAlbum makes the
 * album private, a missing albumId becomes an empty string, and the cover's file path goes before
 * coverUrl.
 */
const albumOf = ({ metadata, albumName, isPublicAlbum, colors }: CardTapItem) => ({
  id: metadata.albumId ?? '',
  itemId: metadata.id,
  title: albumName,
  isPrivateAlbum: !isPublicAlbum,
  color: colors?.albumColor,
  coverLink: metadata.cover?.media?.file_path ?? metadata.coverUrl,
  coverId: 1,
  isReserved: !!metadata.isReserved,
  shouldScroll: true,
  collectionColor: { colorCode: colors?.cardColor },
})

export function TimelinePostEditedToast({ data, id }: ToastProps<'timelinePostEditedToast'>) {
  const { t } = useTranslation()
  const { postId, context } = data

  const open = () => {
    // Without a postId there is nowhere to go: the pill shows no action text, and a press just
    // hides the toast.
    if (postId) {
      rootNavigate('TimelineTab')
      rootNavigate('TimeLineViewModeGallery', { id: postId })
    }
    hideToast(id)
  }

  return (
    <Pill onPress={open} action={postId && t('view')} isHigh>
      <Text variant="semiBold14">{t('succesToasterTimelineEditText', { context })}</Text>
    </Pill>
  )
}

export function StudioStartUploadingToast({ data }: ToastProps<'studioStartUploadingToast'>) {
  const { t } = useTranslation()
  // A missing timelinesCount is counted as 1, so the text still gets a number to choose its form
  // by.
  return (
    <Pill>
      <Text variant="semiBold14">{t('updateFromStudioToastText', { count: data.timelinesCount ?? 1 })}</Text>
    </Pill>
  )
}

export function TimelineMultipleDeleteToast({ data }: ToastProps<'timelineMultipleDeleteToast'>) {
  const { t } = useTranslation()
  return (
    <Pill>
      <Text variant="semiBold14">{t('timelineMultipleDeleteToast', { count: data.count })}</Text>
    </Pill>
  )
}

export function ExtraToast({ data }: ToastProps<'extraToast'>) {
  // Only a missing bottomIndent becomes 40; an indent of 0 is kept and puts the box right at the
  // bottom.
  return (
    <View style={[styles.dark, { marginBottom: data.bottomIndent ?? 40 }]}>
      <Text variant="semiBold14" style={styles.lightText}>
        {data.text}
      </Text>
    </View>
  )
}

/**
 * onPress alone decides whether the pill is a button or is disabled; action is merely the text at
 * its end. A pill may have onPress and no action, as after an edit without a postId.
 */
interface PillProps extends PropsWithChildren {
  onPress?: () => void
  action?: string
  isHigh?: boolean
}

/** What all but the plain notes look like: a white pill with a sign of success. */
function Pill({ onPress, action, isHigh, children }: PillProps) {
  return (
    <CustomPressable
      role={onPress ? 'button' : 'none'}
      disabled={!onPress}
      pressedOpacity={0.5}
      buttonStyle={[styles.pill, isHigh && styles.high]}
      onPress={onPress}
    >
      <SuccessIcon />
      <View style={styles.content}>{children}</View>
      {!!action && (
        <Text variant="semiBold14" style={styles.action}>
          {action}
        </Text>
      )}
    </CustomPressable>
  )
}

/**
 * In a window 390 wide the pill takes 370, which leaves 10 on either side as the host centres it.
 * high comes after pill in the style list, so its vertical padding of 0 wins and the fixed height
 * of 60 holds the content.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    gap: 14,
    width: DeviceMetrics.window.width - 20,
    paddingHorizontal: 20,
    paddingVertical: 14,
    borderRadius: 30,
    backgroundColor: white,
    boxShadow: floatingShadow,
  },
  high: { height: 60, paddingVertical: 0 },
  content: { flex: 1 },
  name: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD_ITALIC },
  action: { color: alertDefault },
  dark: {
    marginHorizontal: 20,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 8,
    backgroundColor: txtIcnDefault,
  },
  lightText: { color: white, textAlign: 'center' },
})
