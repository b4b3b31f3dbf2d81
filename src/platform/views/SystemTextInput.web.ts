export { TextInput as SystemTextInput } from 'react-native'
