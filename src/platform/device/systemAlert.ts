import { Alert } from 'react-native'

interface SystemAlert {
  title: string
  message?: string
  buttons: string[]
}

/** A dialog of the system itself. Only its buttons end it; the answer is the number of the one pressed. */
export const systemAlert = ({ title, message, buttons }: SystemAlert) =>
  new Promise<number>((resolve) => {
    const answers = buttons.map((text, i) => ({ text, onPress: () => resolve(i) }))
    Alert.alert(title, message, answers, { cancelable: false })
  })
