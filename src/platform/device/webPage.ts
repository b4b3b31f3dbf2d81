import { openBrowserAsync, WebBrowserPresentationStyle } from 'expo-web-browser'

/** Shows a web page over the app. */
export const openWebPage = (url: string) =>
  openBrowserAsync(url, { presentationStyle: WebBrowserPresentationStyle.POPOVER }).then(() => {})
