import { crashReporter } from '@/platform/services/crashReporter'
import { request } from '../client'
import { messageOf } from '../failures'
import { graphql } from '../graphql'

const anything = graphql(`
  query MeV4Probe {
    meV4 {
      uid
    }
  }
`)

/** Has the access token renewed, if that is due, before the person on the screen needs it. */
export async function checkToken() {
  await request(anything).catch((error) => crashReporter.message(`checkToken error: ${messageOf(error)}`, 'error'))
}
