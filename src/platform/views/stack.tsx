import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'

export { createNativeStackNavigator as createStackNavigator } from '@react-navigation/native-stack'
export type StackScreenOptions = NativeStackNavigationOptions
