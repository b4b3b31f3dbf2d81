import type { ComponentRef } from 'react'
import type { View } from 'react-native'
import { captureRef } from 'react-native-view-shot'

/** Takes a picture of what a view shows. Gives the address of a JPEG file. */
export const pictureOfView = (view: ComponentRef<typeof View>): Promise<string> =>
  captureRef(view, { format: 'jpg', quality: 1 })
