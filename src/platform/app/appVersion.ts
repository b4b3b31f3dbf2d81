import Constants from 'expo-constants'

/** The number of the build, which grows with each release. */
export const appVersion = String(Constants.expoConfig?.extra?.build ?? '')
