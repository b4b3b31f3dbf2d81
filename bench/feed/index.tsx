/*
 * Mounts one screen at a time and puts `feed` on the global object, through which a measurement
 * signs in, loads data, opens screens and times them. `shown` and `showAgain` link the two sides:
 * a method sets the name, then calls the listener, and `Shown` renders. Most waits look at the
 * document once per frame until its pictures are there, and set no time limit of their own. Posts,
 * albums or templates have to be in the store before a screen that shows them is opened.
 */
import { CommonActions, NavigationContainer } from '@react-navigation/native'
import { registerRootComponent } from 'expo'
import { useSyncExternalStore } from 'react'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { sendOperation } from '@/api/sendOperation'
import '@/app/workflows'
import { navigationRef } from '@/bridge/navigation'
import { english } from '@/localization/english'
import { initI18n } from '@/localization/translate'
import { SheetHost } from '@/platform/sheets/SheetHost'
import { createStackNavigator } from '@/platform/views/stack'
import { ContentPickerScreen } from '@/screens/addingContent/picker/ContentPickerScreen'
import { AlbumCollectionsScreen } from '@/screens/albumCards/cards/AlbumCollectionsScreen'
import { AlbumsScreen } from '@/screens/albums/AlbumsScreen'
import { DiscoverScreen } from '@/screens/discover/DiscoverScreen'
import { TimeLineViewModeGallery } from '@/screens/postViewers/timeline/TimeLineViewModeGallery'
import { TimelineScreen } from '@/screens/timeline'
import { eventEmitterTimeLineHeader } from '@/screens/timelineHeader'
import { ftueSteps, persist, StateHelper, store, WorkflowRunner } from '@/store'
import { shownPosts } from '@/workflows/posts/shownPosts'
import { choosePhotos } from './addPhotos'
import { BareAlbums } from './BareAlbums'
import { BareBox } from './BareBox'
import { BareCards } from './BareCards'
import { BareList } from './BareList'
import { BarePager } from './BarePager'
import { BarePhotos } from './BarePhotos'
import { BarePicture } from './BarePicture'
import { BareProducts } from './BareProducts'
import { FullCard, fillCard } from './FullCard'
import { largestAlbum } from './largestAlbum'
import { BareTemplates, Templates } from './Templates'

/**
 * What the latest `find` has found. It is no React state, so it has to be set before
 * `MatchingPosts` is opened.
 */
let matching: Set<string> | undefined
const MatchingPosts = () => <BareList ids={matching} />

const screens = {
  ...{ TimelineScreen, BareList, MatchingPosts, ContentPickerScreen, BarePhotos, AlbumsScreen, BareAlbums },
  ...{ FullCard, BareBox, AlbumCollectionsScreen, BareCards, Templates, BareTemplates, DiscoverScreen, BareProducts },
}
export type Screen = keyof typeof screens

initI18n({ en: { translation: english } }, 'en')
const viewers = { TimeLineViewModeGallery, BarePicture, BarePager }
type Viewer = keyof typeof viewers
/**
 * The fade is part of the time that `view` gives, since `isSharp` waits for running animations.
 */
const viewerOptions = { animation: 'fade', animationDuration: 500 } as const
/** An album, or the Timeline that photos are picked for. */
type Opened = { id?: string; timelineId: string | null }
const Stack = createStackNavigator<{ Timeline: Opened; Albums: Opened } & Record<Viewer, { id: string }>>()
let shown: Screen | undefined
/**
 * Does nothing until `Shown` has subscribed; from then on it is React's own listener.
 */
let showAgain = () => {}

function Shown() {
  // There is room for one listener, which is enough for the single root. React compares the names,
  // so calling `showAgain` with an unchanged one renders nothing.
  const name = useSyncExternalStore(
    (listener) => {
      showAgain = listener
      return () => {}
    },
    () => shown,
  )
  // The key makes a new container for each name, so no navigation state passes from one screen to
  // the next. The initial params are taken from the store as it is then, which is why albums have
  // to be loaded first. `BareAlbums` gets the route `Albums`, but `AlbumCollectionsScreen` has no
  // "Albums" in its name and gets `Timeline`.
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      {name && (
        <NavigationContainer key={name} ref={navigationRef}>
          <SheetHost>
            <Stack.Navigator screenOptions={{ headerShown: false }}>
              <Stack.Screen
                name={name.includes('Albums') ? 'Albums' : 'Timeline'}
                component={screens[name]}
                initialParams={{
                  id: largestAlbum(store.getState())?.metadata?.id,
                  timelineId: store.getState().timelineId,
                }}
              />
              {(Object.keys(viewers) as Viewer[]).map((viewer) => (
                <Stack.Screen key={viewer} name={viewer} component={viewers[viewer]} options={viewerOptions} />
              ))}
            </Stack.Navigator>
          </SheetHost>
        </NavigationContainer>
      )}
    </GestureHandlerRootView>
  )
}

/** What the measurements ask of this page. */
const feed = {
  async signIn(inputData: { email: string; password: string }) {
    const { data } = await sendOperation<{ login: { access_token: string; refresh_token: string } }>(
      'mutation ($inputData: LoginGraphql!) { login(inputData: $inputData) { access_token refresh_token } }',
      { inputData },
    )
    // The answer's fields have the names that the store uses, so they can be spread into it.
    // `find` later reads `access_token` from there.
    StateHelper.setAll({ authorized: true, ...data?.login })
    await WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
  },

  async load(timelineId: string) {
    const payload = { screenStatus: '', params: {}, ftueIsCompleted: true }
    // The id stays in the store after loading: `find`, `choosePhotos` and the initial params of a
    // screen all read it.
    StateHelper.setAll({ timelineId, birthday: '2024-03-05', ftueStatus: { step: ftueSteps.STEP_END, payload } })
    if (!(await WorkflowRunner.run(['media', 'getAllPosts'], timelineId))) throw new Error('The load failed')
    persist.flush()
  },

  async loadAlbums() {
    const status = await WorkflowRunner.run(['albums', 'getAlbumsData'])
    if (status !== 'SUCCESS') throw new Error('The load failed')
    persist.flush()
  },

  /** So many that they fill several screens. */
  async loadTemplates() {
    if (!(await WorkflowRunner.run(['studio', 'getStudioTemplates']))) throw new Error('The load failed')
    const some = store.getState().studioTemplates ?? []
    // Twelve templates become 120. The number after each uid, from 0 to 9, keeps the copies apart,
    // as the bare list uses the uid as its key.
    const many = Array.from({ length: 10 }, (_, i) => some.map((each) => ({ ...each, uid: `${each.uid} ${i}` }))).flat()
    StateHelper.setIn(['studioTemplates'], many)
    persist.flush()
  },

  /** What the device holds from before. */
  restore: persist.start,

  /** Milliseconds until the pictures on the first screen are there. */
  async open(name?: Screen) {
    const start = performance.now()
    shown = name
    showAgain()
    // Without a name the screen is only taken away, and there is nothing to wait for.
    if (name) while (!isFull()) await frame()
    return performance.now() - start
  },

  /** Shows a screen that has room for all its pictures, and waits for them. */
  async show(name: Screen) {
    // Clearing the name for a frame makes even the same screen mount anew. The card is filled in
    // between, so the picker finds its content from its first render.
    shown = undefined
    showAgain()
    await frame()
    if (name === 'FullCard') fillCard()
    shown = name
    showAgain()
    // A frame passes before the first look, because a document without images would count as
    // finished.
    do await frame()
    while ([...document.images].some(({ complete }) => !complete))
  },

  /** Milliseconds until photos that are added now stand on the list that is open. */
  async add(count: number, way: 'asTheAppDoes' | 'bare') {
    // Choosing and preparing stay outside the measured time.
    const chosen = await choosePhotos(count)
    const height = scroller()?.scrollHeight // they are the same photos each time
    const start = performance.now()
    await chosen[way]()
    // A changed height tells that the list has taken in the photos; `isFull` then waits for the
    // pictures in the window.
    while (scroller()?.scrollHeight === height || !isFull()) await frame()
    return performance.now() - start
  },

  openFilters() {
    // Drops the filter of an earlier round before the sheet opens.
    StateHelper.setIn(['filterTimeline'], null)
    eventEmitterTimeLineHeader.openFilterBS()
  },

  /** Milliseconds from a tap until other pictures fill the first screen. */
  async tap(button: Element) {
    const start = performance.now()
    // Has to be taken before the click, which may put another list in its place.
    const list = scroller()
    const height = list?.scrollHeight
    ;(button as HTMLElement).click()
    // While the old list is still in the document, its height has to change. Once it is gone, only
    // the pictures of the new one count.
    while ((list?.isConnected && list.scrollHeight === height) || !isFull()) await frame()
    return performance.now() - start
  },

  /** Milliseconds for nothing but the request of a filter, and the pictures that it finds. */
  async find(keywords: string) {
    const start = performance.now()
    const inputData = { timelineUid: store.getState().timelineId, filters: { keywords }, limit: 10_000, skip: 0 }
    const { data } = await sendOperation<{ filterTimelineV2: string[] }>(
      'query ($inputData: FilterTimelineGraphql!) { filterTimelineV2(inputData: $inputData) }',
      { inputData },
      store.getState().access_token,
    )
    matching = new Set(data?.filterTimelineV2)
    // The time that `open` gives is dropped, since the clock here has run since before the
    // request.
    await feed.open('MatchingPosts')
    return performance.now() - start
  },

  /** Scrolls for so many frames. Gives how long each took, and how often there was nothing to see. */
  async scroll(frames: number, pointsEach: number) {
    const list = scroller() as HTMLElement
    const times: number[] = []
    let empty = 0
    // Only a starting point: 60 frames give 60 times, each from one frame to the next.
    let last = await frame()
    for (let count = 0; count < frames; count++) {
      // The browser stops at the end of the list, so `reached` can be less than `frames *
      // pointsEach`.
      list.scrollTop += pointsEach
      const now = await frame()
      times.push(now - last)
      last = now
      if (isEmpty(list)) empty++
    }
    return { times, empty, reached: list.scrollTop, height: list.scrollHeight }
  },

  /** Opens a photo in a viewer. Gives the milliseconds until it is sharp and the fade has ended. */
  async view(viewer: Viewer, count: number) {
    // `count` is a position among the photos alone: 3 opens the fourth photo, whatever other posts
    // lie between.
    const photos = (shownPosts(store.getState()) ?? []).filter(({ type }) => type === 'photo')
    const start = performance.now()
    navigationRef.dispatch(CommonActions.navigate(viewer, { id: photos[count]?.id }))
    while (!isSharp()) await frame()
    return performance.now() - start
  },

  back: () => navigationRef.goBack(),

  /** Notes how long each frame takes, until it is asked for them. */
  watchFrames() {
    const times: number[] = []
    let isOver = false
    const watch = async () => {
      let last = await frame()
      while (!isOver) {
        const now = await frame()
        times.push(now - last)
        last = now
      }
    }
    // Not awaited, so it runs beside whatever is done in the meantime.
    watch()
    // Replaces the function below with one that ends this very watch and gives its times.
    feed.framesWatched = () => {
      isOver = true
      return times
    }
  },
  framesWatched: (): number[] => [],
}

/**
 * Resolves with the browser's timestamp of the frame, in milliseconds.
 */
const frame = () => new Promise<number>(requestAnimationFrame)

/**
 * Knows the list by its length alone: in a window 800 high, the first `div` with more than 4,000
 * of content. Shorter content gives undefined, and then `isFull` stays false.
 */
const scroller = () =>
  [...document.querySelectorAll<HTMLElement>('div')].find((each) => each.scrollHeight > 5 * innerHeight)

function isFull() {
  // Keeps the pictures that overlap the window, even by a part; those rendered ahead outside it
  // don't count.
  const pictures = [...(scroller()?.querySelectorAll('img') ?? [])].filter((each) => {
    const { left, right, top, bottom } = each.getBoundingClientRect()
    return bottom > 0 && top < innerHeight && right > 0 && left < innerWidth
  })
  // Asks for at least four pictures, so a list that has barely begun is not full. A picture that
  // failed is also `complete`, but has a `naturalWidth` of 0.
  return pictures.length > 3 && pictures.every((each) => each.complete && each.naturalWidth)
}

function isSharp() {
  const picture = document.querySelector<HTMLImageElement>('[data-testid=page] img')
  if (!picture?.complete || !picture.naturalWidth) return false
  // The fade may run on an element around the picture, so each ancestor is asked too.
  for (let view: Element | null = picture; view; view = view.parentElement) {
    if (view.getAnimations().some(({ playState }) => playState === 'running')) return false
  }
  return true
}

/** Whether the middle of the screen shows nothing but the list. */
function isEmpty(list: HTMLElement) {
  // Hitting the list itself, or something as tall as its content, means that no item lies at that
  // point.
  const there = document.elementFromPoint(innerWidth / 2, innerHeight / 2)
  return !there || there.scrollHeight > 5 * innerHeight || !list.contains(there)
}

export type Feed = typeof feed
// Lets code that is evaluated in the page call `feed` by its bare name.
Object.assign(globalThis, { feed })
registerRootComponent(Shown)
