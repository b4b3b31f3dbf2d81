import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { useAppState } from '@/platform/app/useAppState'
import { type DeviceAlbum, type DeviceAsset, photoLibrary } from '@/platform/media/photoLibrary'
import { StateHelper, store } from '@/store'

/** How many are listed at first, and each time that somebody has scrolled to their end. */
const PAGE_SIZE = 1000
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
  /** Stays empty while the device refuses to tell, which the pickers explain. Beside others, the whole library is there. */
  const [albums, setAlbums] = useState<UserAlbum[]>(() => (options.others ? [recents] : []))
  /** What is listed of an album so far, and where it goes on. */
  const [listed, setListed] = useState<{ albumId: string; assets: DeviceAsset[]; next?: string }>()
  const isLoadingMore = useRef(false)
  const [isLoading, setIsLoading] = useState(false)
  const [isRefused, setIsRefused] = useState(false)
  const assets = listed?.assets ?? noAssets
  const [reason, loadAgain] = useReasonToLoad(isShown, !assets.length)
  /** The title that was remembered may be in another language. */
  const inLanguage = (each: UserAlbum) => (each.id === recents.id ? { ...each, title: recentsTitle } : each)
  const album = inLanguage(chosen ?? others[0] ?? recents)
  const isElsewhere = others.some(({ id }) => id === album.id)
  const wanted = { album: album.id === customAlbums.recents ? undefined : album, mediaTypes }

  useWhenever([isShown, album.id, mediaTypes, reason], () => {
    if (!isShown) return
    let isWanted = true
    setIsLoading(true)
    const load = async () => {
      const isAllowed = await requestMediaLibrary()
      setIsRefused(!isAllowed)
      if (!isAllowed) return
      const listing = photoLibrary.albums().then(
        (found) => isWanted && setAlbums([recents, ...found]),
        () => {}, // what was there stays
      )
      if (!isElsewhere) await listPhotos()
      await listing
    }
    const listPhotos = async () => {
      // One look brings back as many as are listed: what has come or gone may be anywhere among them.
      const count = listed?.albumId === album.id ? Math.max(PAGE_SIZE, assets.length) : PAGE_SIZE
      const page = await photoLibrary.page({ ...wanted, count })
      if (isWanted) setListed({ albumId: album.id, ...page }) // else another album has come on screen meanwhile
    }
    load()
      .catch(() => {}) // what was there stays
      .finally(() => isWanted && setIsLoading(false))
    return () => {
      isWanted = false
    }
  })

  const loadMore = useStableCallback(async () => {
    if (!listed?.next || listed.albumId !== album.id || isLoadingMore.current) return
    isLoadingMore.current = true
    try {
      const page = await photoLibrary.page({ ...wanted, count: PAGE_SIZE, after: listed.next })
      const longer = { ...listed, assets: [...listed.assets, ...page.assets], next: page.next }
      setListed((now) => (now === listed ? longer : now)) // it may have been loaded anew
    } catch {
      // The library has changed, and is loaded anew for that.
    } finally {
      isLoadingMore.current = false
    }
  })

  const chooseAlbum = ({ id, title }: UserAlbum) => {
    if (id === album.id) return
    setChosen({ id, title })
    StateHelper.mergeIn(['sessionData'], { [memory]: { id, title } })
  }

  /** Brings the whole library on screen, with whatever has come to it. */
  const openRecents = () => {
    setChosen(recents)
    loadAgain()
  }

  const isComplete = listed?.albumId === album.id && !listed.next
  const shown = { album, mediaTypes, isElsewhere, assets, isLoading, isRefused, isComplete }
  return { ...shown, albums: albums.map(inLanguage), setAlbums, loadMore, chooseAlbum, openRecents }
}

const none: UserAlbum[] = []
const noAssets: DeviceAsset[] = []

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

  return [changes, loadAgain] as const
}
