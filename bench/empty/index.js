import { registerRootComponent } from 'expo'
import { Image, Text, View } from 'react-native'

/** An app of the same stack that only says hello: what every start has to pay. */
registerRootComponent(() => (
  <View testID="ready">
    <Image source={{ uri: 'data:image/gif;base64,R0lGODlhAQABAAAAACwAAAAAAQABAAA=' }} />
    <Text>Hello</Text>
  </View>
))
