/*
 * Turns the params of the route into an address to play, a way out and a button below the film. A
 * template comes first, then a film with a `uid`, then a file named by `localPath`. `usePlayable`
 * looks for a held copy of the source, and until it has decided only the black background is
 * there. The button leads on to `PersonalizeScreen` for a template and shares in the other cases.
 */
import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { StatusBar } from 'expo-status-bar'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import type { RootParams } from '@/bridge/routes'
import { SolidButton } from '@/components/buttons/SolidButton'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { black, DeviceMetrics } from '@/components/tokens'
import { useShare } from '@/components/useShare'
import { useWhenever } from '@/components/useWhenever'
import { useTranslation } from '@/localization/translate'
import { files } from '@/platform/files'
import { mediaCache } from '@/platform/media/mediaCache'
import { openStudio } from '@/workflows/openStudio'
import { useStudioVideos } from '@/workflows/studio/useStudioVideos'
import { VideoPlayer } from './VideoPlayer'

/** Plays the preview of a template, a film of the family, or one that was only just edited. */
export function VideoPlayerModal() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { template, video, shouldHideBottomButton } = useRoute<RouteProp<RootParams, 'VideoPlayerModal'>>().params
  const { shareLoading, handleVideoShare } = useShare()
  const { autocompleteTemplateFields } = useStudioVideos()
  // The `uid` tells the two kinds of `video` apart. One without it leaves `film` undefined, so its
  // title is empty and closing it simply goes back.
  const film = video && 'uid' in video ? video : undefined
  // With `||` an empty address counts as none and the next one is tried. If nothing is left the
  // source is empty.
  const source = template?.videoUrl || film?.videoUrl || (video && 'localPath' in video ? video.localPath : '')
  const address = usePlayable(source)

  const close = () => {
    // A film with a `uid` is left towards the list of videos in the studio, wherever the player
    // was opened from.
    if (film) openStudio({ shouldLandOnVideos: true })
    else navigation.goBack()
  }
  // The same function as for the cross, so both ways out end in the same place.
  useScreenBack(close)

  const personalize = () => {
    if (!template) return
    // The form takes the place of the player, so going back from it doesn't start the preview
    // again.
    navigation.dispatch(StackActions.replace('PersonalizeScreen', { template: autocompleteTemplateFields(template) }))
  }
  // Built from `source` and not from `address`, which may point to a held copy. Without a `film`
  // both ids are undefined.
  const share = () => handleVideoShare({ file_path: getCachedUrl(source), postId: film?.uid, mediaId: film?.uid })

  return (
    <View style={styles.screen}>
      <StatusBar style="light" />
      {!!address && (
        <VideoPlayer
          address={address}
          title={template?.name ?? film?.title ?? ''}
          onClose={close}
          bottomButton={
            !shouldHideBottomButton && (
              <SolidButton
                title={t(template ? 'studioPlayerCustomizeTemplate' : 'studioPlayerShareVideo')}
                width={DeviceMetrics.window.width - 30}
                shouldRenderLoadingAnimation
                loading={shareLoading}
                disabled={shareLoading}
                func={template ? personalize : share}
              />
            )
          }
        />
      )}
    </View>
  )
}

/** Where a film is played from: the device, if it was fetched before. */
function usePlayable(source: string) {
  // Empty until the lookup is done, which keeps the player from mounting. Starting with the remote
  // address and changing it later would change the player's key and begin the film anew.
  const [address, setAddress] = useState('')
  useWhenever([source], () => {
    // Serves both as the name to look up and as the fallback: when no copy is held, or the lookup
    // fails, the film is played from here.
    const stored = getCachedUrl(source)
    // A file that is on the device already needs no lookup and is played from its own path.
    if (files.isOnDevice(source)) setAddress(source)
    else
      mediaCache.heldVideo(stored).then(
        (held) => setAddress(held ?? stored),
        () => setAddress(stored),
      )
  })
  return address
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: black } })
