import { request, visitor } from '@/api/client'
import { graphql, withFragments } from '@/api/graphql'

/** What the server tells of an account to whoever signs in. */
export const signedInAccount = graphql(`
  fragment SignedInAccount on Account {
    uid
    lang
    measurement_metric
    isBrisvaleIndicationActivated
    isProductRecommendationsActivated
    on_album_upload
    on_comments
    upload_reminders
    on_likes
    on_timeline_upload
  }
`)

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
          ...SignedInAccount
          gems
        }
      }
    }
  `),
  signedInAccount,
)

/** Throws what the server refuses. An address out of a form or a password manager may end with a blank. */
export const login = async (email: string, password: string) =>
  (await request(loginDocument, { inputData: { email: email.trim(), password } }, visitor)).login

export type Profile = Awaited<ReturnType<typeof readProfile>>

/** The signed-in user, read with the stored access token. */
export const readProfile = async () => (await request(profileDocument)).meV4
