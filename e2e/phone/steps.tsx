import { jest } from '@jest/globals'
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { AccessibilityInfo } from 'react-native'
import { App } from '@/app/App'
import { initializeLocalization } from '@/localization/initializeLocalization'
import { persist } from '@/store'

const patience = { timeout: 60_000 }

/** Starts the app as its index.ts does, and lets the splash go. */
export async function openApp() {
  // React Native's stand-ins for the network do not work together here: Node's own come back.
  Object.assign(globalThis, (globalThis as { nodesOwn?: object }).nodesOwn, { IS_REACT_ACT_ENVIRONMENT: false })
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true)
  await persist.start()
  await initializeLocalization()
  await render(<App />)
  const splash = await waitFor(() => {
    const [picture] = screen.root?.queryAll(({ type }) => type === 'Image') ?? []
    if (!picture) throw new Error('The splash has no picture')
    return picture
  }, patience)
  await fireEvent(splash, 'loadEnd')
}

/** Waits for something with this text, label or test id. */
export const see = (name: string) =>
  waitFor(() => screen.queryByText(name) ?? screen.queryByLabelText(name) ?? screen.getByTestId(name), patience)

/** Waits until no text says this any more. */
export const gone = (name: string) =>
  waitFor(() => {
    if (screen.queryByText(name)) throw new Error(`"${name}" is still there`)
  }, patience)

export const press = async (name: string) => fireEvent.press(await see(name))

export const type = async (field: string, text: string) => fireEvent.changeText(await see(field), text)
