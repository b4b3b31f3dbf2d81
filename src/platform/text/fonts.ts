import { loadAsync } from 'expo-font'

/** Loads the faces of the app's type, each under the family name that styles use. */
export const loadFonts = () =>
  loadAsync({
    Montserrat: require('@expo-google-fonts/montserrat/400Regular/Montserrat_400Regular.ttf'),
    MontserratLight: require('@expo-google-fonts/montserrat/300Light/Montserrat_300Light.ttf'),
    MontserratMedium: require('@expo-google-fonts/montserrat/500Medium/Montserrat_500Medium.ttf'),
    MontserratSemiBold: require('@expo-google-fonts/montserrat/600SemiBold/Montserrat_600SemiBold.ttf'),
    MontserratBold: require('@expo-google-fonts/montserrat/700Bold/Montserrat_700Bold.ttf'),
    MontserratExtraBold: require('@expo-google-fonts/montserrat/800ExtraBold/Montserrat_800ExtraBold.ttf'),
    MontserratBlack: require('@expo-google-fonts/montserrat/900Black/Montserrat_900Black.ttf'),
    MontserratItalic: require('@expo-google-fonts/montserrat/400Regular_Italic/Montserrat_400Regular_Italic.ttf'),
    MontserratMediumItalic: require('@expo-google-fonts/montserrat/500Medium_Italic/Montserrat_500Medium_Italic.ttf'),
    MontserratSemiBoldItalic: require('@expo-google-fonts/montserrat/600SemiBold_Italic/Montserrat_600SemiBold_Italic.ttf'),
  })
