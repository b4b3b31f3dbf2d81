import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { Svg } from '@/platform/views/svg'
import { PandaHead } from '../art/characters/Panda'
import { Text } from '../Text'
import { txtIcnDefault } from '../tokens'
import type { FileKind } from '../useMissingFile'

interface NotArrivedProps {
  kind: FileKind
  /** Whether it has a screen to itself, not a tile. */
  isLarge?: boolean
}

/** Stands for a file that has not reached the service yet, and may never. */
export function NotArrived({ kind, isLarge = false }: NotArrivedProps) {
  const { t } = useTranslation()
  const size = isLarge ? 110 : 36
  return (
    <View style={[styles.place, isLarge ? styles.page : styles.tile]}>
      <Svg width={size} height={size} viewBox="-60 -60 120 120" aria-hidden>
        <PandaHead look={[0.7, -0.5]} />
      </Svg>
      <Text variant={isLarge ? 'semiBold16' : 'semiBold12'} style={styles.text}>
        {t('notArrived', { context: kind })}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  page: { gap: 18, padding: 20 },
  /** Above what lies in its lower corners. */
  tile: { gap: 3, paddingHorizontal: 8, paddingBottom: 32 },
  text: { maxWidth: 240, textAlign: 'center', color: txtIcnDefault },
})
