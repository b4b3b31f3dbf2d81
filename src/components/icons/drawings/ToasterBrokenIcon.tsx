import Svg from 'react-native-svg'

export function ToasterBrokenIcon() {
  return <Svg width={120} height={100} viewBox="0 0 120 100" aria-hidden />
}
