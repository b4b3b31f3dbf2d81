import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Header } from '@/components/headers/Header'
import { Modal } from '@/components/modals/Modal'
import { white } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { WebPage } from '@/platform/views/WebPage'

interface OrderPageProps {
  /** Without it there is no page. */
  address?: string
  onClose: () => void
}

/** The shop's own page, on which a book is put together and ordered. It says when it is done. */
export function OrderPage({ address, onClose }: OrderPageProps) {
  const { t } = useTranslation()
  return (
    <Modal label={t('studioPhotobook')} isShown={!!address} backdropColor={white} onClose={onClose}>
      {address && <Page address={address} onClose={onClose} />}
    </Modal>
  )
}

function Page({ address, onClose }: { address: string; onClose: () => void }) {
  const { t } = useTranslation()
  const [isLoading, setIsLoading] = useState(true)
  return (
    <View style={styles.page}>
      <Header renderCross onPress={onClose} titleText={t('studioPhotobook')} />
      <View style={styles.content}>
        <WebPage
          address={address}
          title={t('studioPhotobook')}
          onLoadEnd={() => setIsLoading(false)}
          onMessage={(text) => asksToClose(text) && onClose()}
        />
        <Preloader showPreloader={isLoading} isConfined />
      </View>
    </View>
  )
}

/** Whatever else the page sends is nothing to the app. */
function asksToClose(text: string) {
  try {
    return !!JSON.parse(text)?.close
  } catch {
    return false
  }
}

const styles = StyleSheet.create({
  page: { alignSelf: 'stretch', flex: 1, backgroundColor: white },
  content: { flex: 1 },
})
