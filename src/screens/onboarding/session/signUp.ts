/*
 * Makes accounts from an email form or from a provider's credential, and looks up whether an
 * address has one. A workflow shapes its input, sends it as `visitor` and gives back the user
 * together with the tokens; storing both is left to the caller. The email way tells a refusal from
 * a failure and recovers an account whose answer got lost. The provider ways fold each failure
 * into null, since the same call also opens an existing account and can simply be repeated.
 */
import { request, visitor } from '@/api/client'
import { isRefusal, isUnanswered } from '@/api/failures'
import { graphql, withFragments } from '@/api/graphql'
import { sendOperation } from '@/api/sendOperation'
import type { AppleCredential, GoogleAccount } from '@/platform/services/signInProvider'
import type { RootState } from '@/store'
import { accountSettings } from '@/workflows/account/settings'
import { login, type Profile, profileDocument } from './signIn'

const checkIfUserExistsByEmail = graphql(`
  query checkIfUserExistsByEmail($email: String!) {
    checkIfUserExistsByEmail(email: $email)
  }
`)

const registeredUser = graphql(`
  fragment RegisteredUserFields on RegisteredUser {
    uid
    email
    is_active
    is_blocked
    is_confirmed
    access_token
    refresh_token
    nickname
    referredBy
    account {
      uid
      ...AccountSettings
    }
  }
`)

/**
 * `appEnterType` lets the caller tell a new account from one that was opened. The picture's `uid`
 * arrives as `id` here, unlike in the profile query.
 */
const providersUser = graphql(`
  fragment ProvidersUserFields on RegisteredUser {
    ...RegisteredUserFields
    appEnterType
    countryCode
    media {
      id: uid
      file_path
      file_name
      file_size
      isChosen
    }
  }
`)

/**
 * A GraphQL document must define each fragment it spreads, nested ones too: `RegisteredUserFields`
 * spreads `AccountSettings`, so both are listed.
 */
const registerNewUserWithEmailV3 = withFragments(
  graphql(`
    mutation registerNewUserWithEmailV3($userInput: UserGraphqlInputV2!) {
      registerNewUserWithEmailV3(userInput: $userInput) {
        ...RegisteredUserFields
        isDefaultNickname
      }
    }
  `),
  registeredUser,
  accountSettings,
)

const signUpWithGoogleV3 = withFragments(
  graphql(`
    mutation signUpWithGoogleV3($inputData: GoogleSignUpGraphql!) {
      signUpWithGoogleV3(inputData: $inputData) {
        ...ProvidersUserFields
      }
    }
  `),
  providersUser,
  registeredUser,
  accountSettings,
)

const signUpWithAppleV3 = withFragments(
  graphql(`
    mutation signUpWithAppleV3($inputData: AppleSignUpGraphql!) {
      signUpWithAppleV3(inputData: $inputData) {
        ...ProvidersUserFields
        isDefaultNickname
      }
    }
  `),
  providersUser,
  registeredUser,
  accountSettings,
)

const emptyPicture = { disk_name: 's3', file_size: 0, isChosen: 1, file_name: '', file_path: '', mimetype: '' }
/**
 * Differs from the empty picture in name and type only; a field added above goes out with provider
 * sign-ups too.
 */
const providersPicture = { ...emptyPicture, file_name: 'image.jpg', mimetype: 'jpg' }

/** What the caller knows of the newcomer beside the form or the provider's account. */
interface Origins {
  deepLinksQueue: RootState['deepLinksQueue']
  /** Of the interface, where one is stored. */
  language?: string
}

/**
 * A missing queue or referral becomes an explicit null, while a missing language stays undefined.
 */
const originsInput = ({ deepLinksQueue, language }: Origins) => ({
  referralToken: deepLinksQueue?.refInvite ?? null,
  lang: language,
})

interface EmailForm {
  email: string
  password: string
  nickname?: string
}

/** New accounts, and the accounts of providers. Each workflow gives what the server told, or null when it failed. */
export const signUp = {
  // Null means "no" as well as "could not ask", so only true can be relied on.
  async checkIfUserExistsByEmail({ email }: { email: string }) {
    const answer = await request(checkIfUserExistsByEmail, { email: email.trim() }, visitor).catch(() => null)
    return answer?.checkIfUserExistsByEmail || null
  },

  /** Gives null for a refusal, and nothing when it may work later. */
  async registerNewUserWithEmail({ data, ...origins }: { data: EmailForm } & Origins) {
    // A nickname of blanks only counts as none: '  ' is trimmed to '' and becomes undefined. The
    // password goes out as typed, because `login` sends it untrimmed too.
    const userInput = {
      email: data.email.trim(),
      nickname: data.nickname?.trim() || undefined,
      password: data.password,
      ...originsInput(origins),
      media: emptyPicture,
    }
    try {
      const answer = await request(registerNewUserWithEmailV3, { userInput }, visitor)
      return withTokens(answer.registerNewUserWithEmailV3)
    } catch (error) {
      // `registerWithEmail` tells null from undefined: only after null does it pass on a refused
      // sign-in as 'refused'; after undefined it reports a failure.
      if (isRefusal(error)) return null
      // Only a request without an answer can have made the account unnoticed, so only then is
      // signing in tried. If that fails as well, even by a refusal, the result is undefined.
      return isUnanswered(error) ? registeredAfterAll(data).catch(() => undefined) : undefined
    }
  },

  async signUpWithGoogle({ userInfo, ...origins }: { userInfo: GoogleAccount } & Origins) {
    const { idToken, serverAuthCode, user } = userInfo
    const inputData = {
      idToken,
      email: user.email,
      nickname: user.name,
      serverAuthCode,
      id: user.id,
      ...originsInput(origins),
      media: providersPicture,
    }
    const answer = await request(signUpWithGoogleV3, { inputData }, visitor).catch(() => null)
    return withTokens(answer?.signUpWithGoogleV3)
  },

  // The caller passes Apple's `fullName` as `nickname`, still an object or null; it is reduced to
  // one text below.
  async signUpWithApple({
    email,
    nickname,
    authorizationCode,
    user,
    identityToken,
    ...origins
  }: Omit<AppleCredential, 'fullName' | 'email'> & { email: string; nickname: AppleCredential['fullName'] } & Origins) {
    const inputData = {
      identityToken,
      user,
      authCode: authorizationCode,
      provider: 'apple',
      email,
      ...originsInput(origins),
      media: providersPicture,
      nickname: handleAppleNickname(nickname),
    }
    const answer = await request(signUpWithAppleV3, { inputData }, visitor).catch(() => null)
    return withTokens(answer?.signUpWithAppleV3)
  },
}

/**
 * A user without an access token could not be signed in, so it counts as a failure, just like a
 * missing answer.
 */
const withTokens = <T extends { access_token: string }>(user?: T | null) => (user?.access_token ? user : null)

/**
 * Prefers the nickname, then the given name, and gives null when there is neither, which leaves
 * the name to the server.
 */
const handleAppleNickname = (fullName: AppleCredential['fullName']) =>
  fullName?.nickname ?? (fullName?.givenName || null)

/** The answer got lost, perhaps on its way back: whoever can sign in has been registered. */
async function registeredAfterAll({ email, password }: EmailForm) {
  const session = await login(email, password)
  // The new token is passed along by hand: the session is not stored yet, and `readProfile` would
  // use the stored one.
  const { data } = await sendOperation<{ meV4: Profile }>(String(profileDocument), undefined, session.access_token)
  // Rebuilds the shape of a registration answer. The profile query does not ask for the two flags,
  // so they are set to those of an account that can sign in.
  return data && { ...data.meV4, ...session, is_active: 1, is_blocked: 0 }
}
