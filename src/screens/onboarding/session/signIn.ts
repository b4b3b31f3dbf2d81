import { request, visitor } from '@/api/client'
import { graphql, withFragments } from '@/api/graphql'
import { accountSettings } from '@/workflows/account/settings'

const loginDocument = graphql(`
  mutation login($inputData: LoginGraphql!) {
    login(inputData: $inputData) {
      access_token
      refresh_token
      referredBy
    }
  }
`)

export const profileDocument = withFragments(
  graphql(`
    query MeV4Profile {
      meV4 {
        uid
        nickname
        isDefaultNickname
        email
        is_confirmed
        countryCode
        ftue_logs {
          step
          payload
        }
        media {
          uid
          file_path
          file_name
          file_size
          isChosen
        }
        account {
          uid
          ...AccountSettings
          gems
        }
      }
    }
  `),
  accountSettings,
)

/** Throws what the server refuses. An address out of a form or a password manager may end with a blank. */
export const login = async (email: string, password: string) =>
  (await request(loginDocument, { inputData: { email: email.trim(), password } }, visitor)).login

export type Profile = Awaited<ReturnType<typeof readProfile>>

/** The signed-in user, read with the stored access token. */
export const readProfile = async () => (await request(profileDocument)).meV4
