import { post } from '@/api/post'
import { store } from '@/store'

export const account = {
  /** Reads both tokens at once: the sign-out on the device does not wait for the server. */
  async logoutRequest() {
    const { refresh_token: refreshToken, access_token } = store.getState()
    const query = 'mutation logout($refreshToken: String!) { logout(refreshToken: $refreshToken) }'
    await post(query, { refreshToken }, access_token).catch(() => {})
  },
}
