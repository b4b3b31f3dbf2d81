import { useNavigation } from '@react-navigation/native'
import type { RouteName, RouteParams } from '@/bridge/routes'

/** Changes parameters of the screen it is used in, which is that of the route `N`. The others stay. */
export const useSetParams = <N extends RouteName>() =>
  useNavigation<{ setParams: (params: Partial<RouteParams<N>>) => void }>().setParams
