import { setStringAsync } from 'expo-clipboard'

/** Puts a text where any app can paste it from. Throws when the system doesn't let it. */
export async function copyText(text: string): Promise<void> {
  await setStringAsync(text)
}
