import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { StateHelper } from '@/store'

const addDeviceTokenV2 = graphql(`
  mutation addDeviceTokenV2($inputData: DeviceInputGraphqlV2!) {
    addDeviceTokenV2(inputData: $inputData) {
      device_token
    }
  }
`)

export const pushes = {
  /** Has notifications sent to this device. A failure is made good at the next activation of the app. */
  async savePushToken(token: string) {
    try {
      await request(addDeviceTokenV2, { inputData: { device_token: token, device_type: 'android' } })
      StateHelper.setAll({ pushToken: token, isPushTokenObsolete: false })
    } catch {}
  },
}
