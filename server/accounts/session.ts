/*
 * Lets people into their accounts and out again: by email and password, by registration, or by a
 * token from Google or Apple. Each way in finds or makes a row in users, then has tokens.signIn
 * open a session, and answers with the token pair beside fields of that user. enterWith serves
 * both providers and ties their identities to accounts, while createUser inserts the row for
 * registrations and for newcomers from a provider alike.
 */
import { randomBytes, randomUUID } from 'node:crypto'
import { Refusal, refusals } from '../api/refusal.ts'
import { permissionsOf } from '../api/rights.ts'
import { type Database, now, type Row } from '../database.ts'
import type { Resolvers } from '../generated.ts'
import { pictureOf } from '../media/pictures.ts'
import type { Context } from '../service.ts'
import { hashPassword, isPassword } from './credentials.ts'
import { mailLink } from './mailedTokens.ts'
import { identityIn, type Provider } from './provider.ts'

const supportedApiVersion = 14

export const session: Resolvers = {
  Query: {
    checkApiVersion(_, { apiVersion }, { settings }) {
      if (apiVersion !== supportedApiVersion || settings.refuseApiVersion) throw new Refusal(refusals.apiVersion)
      return true
    },
    checkIfUserExistsByEmail: (_, { email }, { db }) => !!db.get`SELECT 1 FROM users WHERE email = ${email.trim()}`,
    meV4: (_, __, { user }) => user,
    getPermissionsForUserV2: (_, __, { db, user }) => permissionsOf(db, user.uid),
  },

  Mutation: {
    refreshV2: (_, { refreshToken }, { tokens }) => tokens.refresh(refreshToken),
    confirmRefresh(_, { newRefreshToken }, { tokens, session }) {
      // Throws where the refresh token is not one of this session, so true means that the older
      // ones are gone.
      tokens.confirm(session as string, newRefreshToken)
      return true
    },

    async login(_, { inputData }, { db, tokens }) {
      const user = db.get`SELECT * FROM users WHERE email = ${inputData.email}`
      // The user is tested first, for without a row there is no hash to compare with.
      if (!user || !isPassword(inputData.password, user.password)) throw new Refusal('Wrong email or password')
      return { ...(await tokens.signIn(user.uid)), referredBy: user.referredBy }
    },

    logout(_, { refreshToken }, { tokens }) {
      tokens.signOut(refreshToken)
      return true
    },

    async registerNewUserWithEmailV3(_, { userInput }, context) {
      const { db, tokens } = context
      const email = userInput.email.trim()
      if (db.get`SELECT 1 FROM users WHERE email = ${email}`) {
        throw new Refusal('An account with this email already exists')
      }
      // The trimmed address comes last and replaces the one in userInput, so the row holds the
      // same text that was looked up above.
      const user = createUser(db, { ...userInput, email })
      mailLink(context, user, 'confirm')
      return { ...user, ...(await tokens.signIn(user.uid)), appEnterType: 'signUp' }
    },

    signUpWithGoogleV3: (_, { inputData }, context) => enterWith('google', inputData.idToken, inputData, context),
    signUpWithAppleV3: (_, { inputData }, context) => enterWith('apple', inputData.identityToken, inputData, context),

    addDeviceTokenV2(_, { inputData }, { db, user }) {
      db.run`INSERT OR REPLACE INTO devices VALUES (${inputData.device_token}, ${user.uid})`
      return inputData
    },

    saveAnalyticsData: () => true,

    recordFTUEstepV2(_, { inputData: { step, payload } }, { db, user }) {
      const { lastInsertRowid } =
        db.run`INSERT INTO ftueLogs (userUid, step, payload) VALUES (${user.uid}, ${step}, ${payload})`
      return { uid: String(lastInsertRowid), step, payload }
    },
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
async function enterWith(provider: Provider, token: string, { nickname, ...input }: Newcomer, { db, tokens }: Context) {
  const { id, email, name } = await identityIn(provider, token)
  // The identity is matched in the ON clause, so users without it stay in the result with a null
  // id and can still be found by address. Where one account has the identity and another the
  // address, id IS NULL is 0 for the first and 1 for the second, so the identity wins.
  const known = db.get`
    SELECT users.* FROM users LEFT JOIN identities ON userUid = uid AND provider = ${provider} AND id = ${id}
    WHERE id IS NOT NULL OR email = ${email} ORDER BY id IS NULL`
  if (known && !known.isConfirmed) {
    // Whoever made an account with an address and never confirmed it need not be its owner.
    db.run`UPDATE users SET password = NULL WHERE uid = ${known.uid}`
    // Has to happen before signIn below, or the new session would be deleted too.
    db.run`DELETE FROM sessions WHERE userUid = ${known.uid}`
  }
  // An empty nickname gives way to the provider's name as well, which ?? would not allow.
  const user = known ?? createUser(db, { ...input, email, nickname: nickname || name })
  db.run`INSERT OR IGNORE INTO identities VALUES (${provider}, ${id}, ${user.uid})`
  db.run`UPDATE users SET isConfirmed = 1 WHERE uid = ${user.uid}`
  const pair = await tokens.signIn(user.uid)
  // The row was read before the UPDATE, so isConfirmed is laid over its old value.
  return { ...user, isConfirmed: 1, ...pair, appEnterType: known ? 'signIn' : 'signUp' }
}

interface NewUser {
  email?: string | null
  password?: string
  nickname?: string | null
  lang?: string | null
  referralToken?: string | null
}

/**
 * Without a nickname the part of the address before the @ is taken, and without that Friend;
 * isDefaultNickname is true in both cases, since it looks only at what was given. An account
 * without a password gets no hash. Six random bytes make a referral code of eight base64url
 * characters.
 */
export function createUser(db: Database, { email, password, nickname, lang, referralToken }: NewUser): Row {
  const uid = randomUUID()
  db.run`
    INSERT INTO users (uid, accountUid, email, password, nickname, isDefaultNickname, lang, referredBy,
      referralCode, createdAt)
    VALUES (${uid}, ${randomUUID()}, ${email}, ${password && hashPassword(password)},
      ${nickname || email?.split('@')[0] || 'Friend'}, ${!nickname}, ${lang ?? 'en'}, ${referralToken},
      ${randomBytes(6).toString('base64url')}, ${now()})`
  return db.get`SELECT * FROM users WHERE uid = ${uid}` as Row
}
