import { jest } from '@jest/globals'
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { AccessibilityInfo, AppState, Image } from 'react-native'
import { App } from '@/app/App'
import { initializeLocalization } from '@/localization/initializeLocalization'
import { persist, store } from '@/store'

const timeout = { timeout: 60_000 }

/** Starts the app as its index.ts does, and lets the splash go. */
export async function openApp() {
  // React Native's stand-ins for the network do not work together here: Node's own come back.
  Object.assign(globalThis, (globalThis as { nodesOwn?: object }).nodesOwn, { IS_REACT_ACT_ENVIRONMENT: false })
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true)
  Object.assign(AppState, { currentState: 'active' })
  // Whatever is asked where it is stands in the same place.
  const measureInWindow = (tell: (...frame: number[]) => void) => tell(300, 100, 40, 40)
  Object.assign(require('react-native').View.prototype, { measureInWindow })
  Object.assign(Image, { getSize: (_: string, tell: (width: number, height: number) => void) => tell(4, 3) })
  await persist.start()
  await initializeLocalization()
  await showApp()
}

/** Starts it anew, as Android does after it has closed it. */
export async function openAgain() {
  await screen.unmount()
  await showApp()
}

async function showApp() {
  await render(<App />)
  const splash = await waitFor(() => {
    const [picture] = screen.root?.queryAll(({ type }) => type === 'Image') ?? []
    if (!picture) throw new Error('The splash has no picture')
    return picture
  }, timeout)
  await fireEvent(splash, 'loadEnd')
}

/** Waits for something with this text, label or test id. */
export const see = (name: string) =>
  waitFor(() => screen.queryByText(name) ?? screen.queryByLabelText(name) ?? screen.getByTestId(name), timeout)

/** Waits until no text says this any more. */
export const gone = (name: string) =>
  waitFor(() => {
    if (screen.queryByText(name)) throw new Error(`"${name}" is still there`)
  }, timeout)

export const press = async (name: string) => fireEvent.press(await see(name))

/** Of several with the same label, the one that lies above the others. */
export async function pressLast(label: string) {
  const found = await screen.findAllByLabelText(label, {}, timeout)
  await fireEvent.press(found.at(-1) as (typeof found)[number])
}

export const hold = async (name: string) => fireEvent(await see(name), 'longPress')

export const type = async (field: string, text: string) => fireEvent.changeText(await see(field), text)

/** Waits until the service could read every photo of the Timeline, and has made its sizes. */
export const photosArrived = () =>
  waitFor(() => {
    const { media, timelineId } = store.getState()
    const photos = media?.[timelineId ?? '']?.filter(({ type }) => type === 'photo') ?? []
    const missing = photos.filter(({ media: [file] }) => !file?.mediaSizes.length)
    if (missing.length || !photos.length) throw new Error(`${missing.length} photos have not arrived`)
  }, timeout)
