import { useCallback, useEffect, useEffectEvent, useState } from 'react'
import { useWhenever } from '@/components/useWhenever'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { useAppState } from '@/platform/app/useAppState'
import { type DeviceAlbum, type DeviceAsset, photoLibrary } from '@/platform/media/photoLibrary'
import { StateHelper, store } from '@/store'

export const PAGE_SIZE = 1000
/** The entry of an album list that stands for the whole library. */
export const customAlbums = { recents: 'RECENTS' } as const

/** An album with a picture that stands for it. One with an empty text holds nothing; for null, none is looked for. */
export type UserAlbum = DeviceAlbum & { firstAsset?: string | null }

interface DeviceLibraryOptions {
  /** Nothing is asked of the device before. */
  isShown: boolean
  /** The same record each time. */
  mediaTypes: DeviceAsset['mediaType'][]
  /** What the whole library is called. */
  recentsTitle: string
  /** Whether it opens on the album that was chosen last, not on the whole library. */
  opensLastAlbum?: boolean
  /** Where the choice is remembered for the session. */
  memory?: 'lastUserAlbum' | 'studioLastUserAlbum'
  /** Albums from elsewhere, the first of which it opens on. The caller has their photos. */
  others?: readonly UserAlbum[]
}

/** The photos of the device for a picker, album by album. The album chosen last in a session opens next time. */
export function useDeviceLibrary(options: DeviceLibraryOptions) {
  const { isShown, mediaTypes, recentsTitle, opensLastAlbum = true, memory = 'lastUserAlbum', others = none } = options
  const recents: UserAlbum = { id: customAlbums.recents, title: recentsTitle }
  const [chosen, setChosen] = useState(() => (opensLastAlbum ? store.getState().sessionData?.[memory] : undefined))
  const [albums, setAlbums] = useState<UserAlbum[]>([])
  const [assets, setAssets] = useState<DeviceAsset[]>([])
  const [isLoading, setIsLoading] = useState(false)
  const [isRefused, setIsRefused] = useState(false)
  /** Which album was listed to its end. */
  const [listed, setListed] = useState<string>()
  const reason = useReasonToLoad(isShown, !assets.length)
  const album: UserAlbum = chosen ?? others[0] ?? recents
  const isElsewhere = others.some(({ id }) => id === album.id)

  useWhenever([isShown, album.id, mediaTypes, reason], () => {
    if (!isShown) return
    let isWanted = true
    setIsLoading(true)
    const load = async () => {
      const isAllowed = await requestMediaLibrary()
      setIsRefused(!isAllowed)
      if (!isAllowed) return
      photoLibrary.albums().then((found) => isWanted && setAlbums([recents, ...found]))
      if (isElsewhere) return
      const wanted = { album: album.id === customAlbums.recents ? undefined : album, mediaTypes, count: PAGE_SIZE }
      const isReload = listed === album.id // then the list changes once, and stays where it is scrolled to
      let found: DeviceAsset[] = []
      let after: string | undefined
      do {
        const page = await photoLibrary.page({ ...wanted, after })
        if (!isWanted) return // another album has come on screen meanwhile
        found = [...found, ...page.assets]
        after = page.next
        if (isReload && after) continue
        setAssets(found)
        setIsLoading(false)
      } while (after)
      setListed(album.id)
    }
    load()
      .catch(() => {}) // what was there stays
      .finally(() => isWanted && setIsLoading(false))
    return () => {
      isWanted = false
    }
  })

  const chooseAlbum = ({ id, title }: UserAlbum) => {
    if (id === album.id) return
    setChosen({ id, title })
    StateHelper.mergeIn(['sessionData'], { [memory]: { id, title } })
  }

  const isComplete = listed === album.id
  return { album, isElsewhere, albums, setAlbums, assets, isLoading, isRefused, isComplete, chooseAlbum }
}

const none: UserAlbum[] = []

/** Changes when photos have come or gone, and when the person comes back to an empty list: from the settings, maybe. */
function useReasonToLoad(isShown: boolean, isEmpty: boolean) {
  const [changes, setChanges] = useState(0)
  const appState = useAppState()
  const loadAgain = useCallback(() => setChanges((count) => count + 1), [])
  const comeBack = useEffectEvent(() => {
    if (isShown && isEmpty) loadAgain()
  })

  useEffect(() => (isShown ? photoLibrary.listen(loadAgain) : undefined), [isShown, loadAgain])
  useEffect(() => {
    if (appState.isBackToForeground) comeBack()
  }, [appState])

  return changes
}
