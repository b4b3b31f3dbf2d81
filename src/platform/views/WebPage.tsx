import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'

export interface WebPageProps {
  address: string
  /** What a screen reader calls it. */
  title: string
  /** Gets each text that the page sends to the app. */
  onMessage: (text: string) => void
  /** It is there, or is known not to come. */
  onLoadEnd: () => void
}

/** A page of the web within a screen. Its letters keep the size that the page gives them. */
export const WebPage = ({ address, title, onMessage, onLoadEnd }: WebPageProps) => (
  <WebView
    source={{ uri: address }}
    accessibilityLabel={title}
    textZoom={100}
    style={styles.page}
    onLoadEnd={onLoadEnd}
    onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
  />
)

const styles = StyleSheet.create({ page: { flex: 1 } })
