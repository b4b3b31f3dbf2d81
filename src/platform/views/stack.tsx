import {
  createNavigatorFactory,
  type ParamListBase,
  type StackActionHelpers,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native'
import {
  type createNativeStackNavigator,
  type NativeStackNavigationEventMap,
  type NativeStackNavigationOptions,
  type NativeStackNavigatorProps,
  NativeStackView,
} from '@react-navigation/native-stack'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'

export type StackScreenOptions = NativeStackNavigationOptions

/**
 * The phone's own stack, with the transparent screens above it. An iPhone would present those over the whole app: also
 * over the sheets, questions and toasts that they open themselves.
 */
function StackNavigator(props: NativeStackNavigatorProps) {
  const { state, descriptors, describe, navigation, render } = useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    NativeStackNavigationOptions,
    NativeStackNavigationEventMap
  >(StackRouter, props)

  const isOpaque = ({ key }: { key: string }) => !descriptors[key]?.options.presentation?.includes('ransparent')
  const cards = state.routes.filter(isOpaque)
  const highestCard = state.routes.findLastIndex(isOpaque)

  return render(
    <>
      <View style={styles.cards} aria-hidden={highestCard < state.index}>
        <NativeStackView
          state={{ ...state, routes: cards, index: cards.length - 1 }}
          descriptors={descriptors}
          describe={describe}
          navigation={navigation}
        />
      </View>
      {state.routes.map(
        (route, i) =>
          !isOpaque(route) && (
            <Animated.View
              key={route.key}
              entering={entering}
              exiting={exiting}
              aria-modal
              style={[StyleSheet.absoluteFill, i < highestCard && styles.covered]}
            >
              {descriptors[route.key]?.render()}
            </Animated.View>
          ),
      )}
    </>,
  )
}

const entering = FadeIn.duration(350)
const exiting = FadeOut.duration(350)

export const createStackNavigator = createNavigatorFactory(
  StackNavigator,
) as unknown as typeof createNativeStackNavigator

const styles = StyleSheet.create({ cards: { flex: 1 }, covered: { display: 'none' } })
