import Svg from 'react-native-svg'

export function WelcomeScreenBackground({ width = 375 }: { width?: number }) {
  return <Svg width={width} height={(width / 375) * 400} viewBox="0 0 375 400" aria-hidden />
}
