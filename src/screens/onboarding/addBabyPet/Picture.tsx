import { type ComponentType, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { DeviceMetrics } from '@/components/tokens'

interface PictureProps {
  of: ComponentType<{ width: number; height: number }>
  /** The most it takes. */
  height: number
}

/** A drawing in what room the rest of a step leaves. */
export function Picture({ of: Drawing, height }: PictureProps) {
  const [room, setRoom] = useState(0)
  return (
    <View style={styles.room} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}>
      {room > 60 && <Drawing width={(DeviceMetrics.window.width * 2) / 3} height={Math.min(room, height)} />}
    </View>
  )
}

const styles = StyleSheet.create({
  room: { flex: 1, marginVertical: 10, alignItems: 'center', justifyContent: 'center' },
})
