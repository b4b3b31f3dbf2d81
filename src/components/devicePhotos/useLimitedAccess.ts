import { useEffect, useEffectEvent, useState } from 'react'
import { useWhenever } from '@/components/useWhenever'
import { checkIsMediaPermissionLimited } from '@/deviceAccess/photosCameraMicrophone'
import { useAppState } from '@/platform/app/useAppState'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { StateHelper, WorkflowRunner } from '@/store'
import { customAlbums, type useDeviceLibrary } from './useDeviceLibrary'

interface LimitedAccess {
  library: Pick<ReturnType<typeof useDeviceLibrary>, 'album' | 'assets' | 'openRecents'>
  /** Whether it is where it would go already. Nothing is chosen as long as nobody knows. */
  isMarked: ((asset: DeviceAsset) => boolean) | undefined
  /** Takes what the person has allowed the app to see since they last added something. */
  onNewlyAllowed: (assets: DeviceAsset[]) => void
}

/** Whoever lets the app see only some photos has allowed the new ones to add them: they are chosen already. */
export function useLimitedAccess({ library, isMarked, onNewlyAllowed }: LimitedAccess) {
  const { album, assets, openRecents } = library
  const [isLimited, setIsLimited] = useState(false)
  const appState = useAppState()

  // The person may come from the settings. What was allowed there need not be in the album that was open.
  useWhenever([appState], () => {
    checkIsMediaPermissionLimited().then((isStillLimited) => {
      setIsLimited(isStillLimited)
      if (isStillLimited && appState.isBackToForeground) openRecents()
    })
  })

  /** Until it is known what was there the last time, every photo would count as new. */
  const [known, setKnown] = useState<Set<string>>()
  useWhenever([], () => {
    WorkflowRunner.run(['effects', 'getLastLimitedAccessImages']).then((images) =>
      setKnown(new Set(images.map(({ id }) => id))),
    )
  })
  const chooseNew = useEffectEvent((known: Set<string>) => {
    const allowed = assets.filter((asset) => !known.has(asset.id) && !isMarked?.(asset))
    for (const { id } of allowed) known.add(id) // whoever puts one back means it
    if (allowed.length) onNewlyAllowed(allowed)
  })
  const canTell = !!isMarked
  useEffect(() => {
    if (isLimited && assets.length && known && canTell) chooseNew(known)
  }, [isLimited, assets, known, canTell])

  /** What is there now is no news the next time, nor is what was seen before somebody turned to an album. */
  const remember = () => {
    if (!isLimited) return
    const seen = album.id === customAlbums.recents ? [] : (known ?? [])
    const ids = new Set([...seen, ...assets.map(({ id }) => id)])
    StateHelper.setIn(
      ['limitedAccessImages'],
      [...ids].map((id) => ({ id })),
    )
  }
  return { isLimited, remember }
}
