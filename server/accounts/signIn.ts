/*
 * Resolves the ways into an account and out of it, by password, registration or provider. Slow
 * work such as hashing and asking the provider is awaited first; the writes that belong together
 * then run inside db.atOnce, and sessions.begin follows once they are done. The answer joins the
 * user's fields with the new token pair, and appEnterType tells a new account from a known one.
 */
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Resolvers } from '../generated.ts'
import { pictureOf } from '../media/pictures.ts'
import { mailLink } from './mailedTokens.ts'
import { hashPassword, isPasswordOf } from './passwords.ts'
import { identityIn, type Provider } from './provider.ts'
import { createUser, userOf } from './users.ts'

const supportedApiVersion = 14

/** The ways into an account and out of it. */
export const signIn: Resolvers = {
  Query: {
    checkApiVersion(_, { apiVersion }, { settings }) {
      if (apiVersion !== supportedApiVersion || settings.refuseApiVersion)
        throw new Refusal(ERROR_MESSAGE.API_VERSION_REFUSED)
      return true
    },
    checkIfUserExistsByEmail: (_, { email }, { db }) => !!db.get`SELECT 1 FROM users WHERE email = ${email.trim()}`,
  },

  Mutation: {
    refreshV2: (_, { refreshToken }, { sessions }) => sessions.refresh(refreshToken),
    confirmRefresh(_, { newRefreshToken }, { sessions, session }) {
      sessions.confirm(session as string, newRefreshToken)
      return true
    },

    async login(_, { inputData: { email, password } }, { db, sessions }) {
      const user = db.get`SELECT * FROM users WHERE email = ${email}`
      // The await matters: a promise is truthy, so without it the negation would be false for any
      // password.
      if (!user || !(await isPasswordOf(db, user, password))) throw new Refusal('Wrong email or password')
      return { ...(await sessions.begin(user.uid)), referredBy: user.referredBy }
    },

    logout(_, { refreshToken }, { sessions }) {
      sessions.end(refreshToken)
      return true
    },

    async registerNewUserWithEmailV3(_, { userInput }, context) {
      const { db, sessions } = context
      const email = userInput.email.trim()
      // Asked twice during a registration: once before the hashing, to spare that work for an
      // address already taken, and again right before the insert.
      const requireNew = () => {
        if (!db.get`SELECT 1 FROM users WHERE email = ${email}`) return
        throw new Refusal('An account with this email already exists')
      }
      requireNew()
      const hash = await hashPassword(userInput.password)
      const user = db.atOnce(() => {
        // While the hash was awaited, another request may have registered the same address. From
        // here to the insert nothing is awaited, so no other request of this process comes
        // between.
        requireNew()
        // With a hash given, createUser leaves the password in userInput alone and does not hash
        // it a second time.
        const created = createUser(db, { ...userInput, email, hash })
        mailLink(context, created, 'confirm')
        return created
      })
      return { ...user, ...(await sessions.begin(user.uid)), appEnterType: 'signUp' }
    },

    signUpWithGoogleV3: (_, { inputData }, context) => enterWith('google', inputData.idToken, inputData, context),
    signUpWithAppleV3: (_, { inputData }, context) => enterWith('apple', inputData.identityToken, inputData, context),
  },

  RegisteredUser: {
    is_active: () => 1,
    is_blocked: () => 0,
    is_confirmed: (user) => user.isConfirmed,
    media: pictureOf,
    account: (user) => user,
  },
}

interface Newcomer {
  nickname?: string | null
  lang?: string | null
  referralToken?: string | null
}

/** Signs in whom the provider vouches for, and gives them an account first where they have none. */
async function enterWith(provider: Provider, token: string, newcomer: Newcomer, { db, sessions }: Context) {
  const { id, email, name } = await identityIn(provider, token)
  // Finds an account by its identity with the provider or else by address. The ordering puts a row
  // with the identity (0) before one that only shares the address (1).
  const known = db.get`
    SELECT users.* FROM users LEFT JOIN identities ON userUid = uid AND provider = ${provider} AND id = ${id}
    WHERE id IS NOT NULL OR email = ${email} ORDER BY id IS NULL`
  const user = db.atOnce(() => {
    if (known && !known.isConfirmed) {
      // Whoever made an account with an address and never confirmed it need not be its owner.
      db.run`UPDATE users SET password = NULL WHERE uid = ${known.uid}`
      // Ends the sessions begun before the address was proven; the new one begins only after this
      // block.
      db.run`DELETE FROM sessions WHERE userUid = ${known.uid}`
    }
    const { uid } = known ?? createUser(db, { ...newcomer, email, nickname: newcomer.nickname || name })
    db.run`INSERT OR IGNORE INTO identities VALUES (${provider}, ${id}, ${uid})`
    db.run`UPDATE users SET isConfirmed = 1 WHERE uid = ${uid}`
    // Read again after the UPDATE, so the answer carries isConfirmed as it now stands, for known
    // and new accounts alike.
    return userOf(db, uid)
  })
  return { ...user, ...(await sessions.begin(user.uid)), appEnterType: known ? 'signIn' : 'signUp' }
}
