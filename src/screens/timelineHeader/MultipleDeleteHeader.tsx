/*
 * Shows a title with the baby's name and a cross that sets timelineMultipleDeleteInitialPost to
 * null in the store, the value TimelineHeader reads to choose between this header and
 * SubjectHeader.
 */
import { StyleSheet } from 'react-native'
import { Header } from '@/components/headers/Header'
import { RichText } from '@/components/RichText'
import { textStyles } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { StateHelper, useCustomSelector } from '@/store'

const stop = () => StateHelper.setIn(['timelineMultipleDeleteInitialPost'], null)

/** While posts are chosen to be deleted together. Its cross keeps them all. */
export function MultipleDeleteHeader() {
  const { t } = useTranslation()
  // Without a name the title is given an empty string, not undefined.
  const babyName = useCustomSelector((state) => state.baby_name) ?? ''
  return (
    <Header
      renderCross
      onPress={stop}
      titleText={<RichText style={styles.title}>{t('timelineMultipleDeleteHeaderTitle', { babyName })}</RichText>}
    />
  )
}

const styles = StyleSheet.create({ title: { ...textStyles.semiBold14, lineHeight: 19, textAlign: 'center' } })
