/*
 * Handles sign-up, login and token renewal, and resolves the fields of the user and the account.
 * Login and registration both end in tokens.signIn, whose result is merged into the answer. A user
 * and its account are one row of users: the account resolvers pass the row on, and Account.uid
 * then reads accountUid from it. Passwords are kept as salted scrypt hashes, written by
 * hashPassword and compared by isPassword.
 */
import { randomBytes, randomUUID, scryptSync, timingSafeEqual } from 'node:crypto'
import { type Database, now, type Row } from '../database.ts'
import type { Resolvers } from '../generated.ts'
import { usedMegabytes } from '../media/space.ts'
import { Refusal, refusals } from '../refusal.ts'
import { permissionsOf } from '../rights.ts'
import { pictureOf } from './subjects.ts'

const supportedApiVersion = 14

export const session: Resolvers = {
  Query: {
    checkApiVersion(_, { apiVersion }, { settings }) {
      // The version has to be equal, so a newer client is refused as well as an older one; the
      // setting refuses every version.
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
      tokens.confirm(session as string, newRefreshToken)
      return true
    },

    async login(_, { inputData }, { db, tokens }) {
      const user = db.get`SELECT * FROM users WHERE email = ${inputData.email}`
      // An unknown email, an account without a password and a wrong password end in the same
      // message. The check for a kept password also has to precede isPassword, which needs a
      // string to split.
      if (!user?.password || !isPassword(inputData.password, user.password)) {
        throw new Refusal('Wrong email or password')
      }
      return { ...(await tokens.signIn(user.uid)), referredBy: user.referredBy }
    },

    logout(_, { refreshToken }, { tokens }) {
      tokens.signOut(refreshToken)
      return true
    },

    async registerNewUserWithEmailV3(_, { userInput }, { db, tokens }) {
      if (db.get`SELECT 1 FROM users WHERE email = ${userInput.email}`) {
        throw new Refusal('An account with this email already exists')
      }
      const user = createUser(db, { ...userInput, password: userInput.password })
      return { ...user, ...(await tokens.signIn(user.uid)), appEnterType: 'signUp' }
    },

    addDeviceTokenV2(_, { inputData }, { db, user }) {
      // A row that conflicts on a unique key is replaced instead of failing the insert.
      db.run`INSERT OR REPLACE INTO devices VALUES (${inputData.device_token}, ${user.uid})`
      return inputData
    },

    saveAnalyticsData: () => true,
  },

  User: {
    is_confirmed: (user) => user.isConfirmed,
    referralLink: (user, _, { origin }) => `${origin}/ref/${user.referralCode}`,
    hasVisitedAdsTab: (user) => !!user.hasVisitedAdsTab,
    allowBookPrinting: () => false,
    limitations: () => ({ videoSec: 60, audioSec: 180 }),
    ftue_logs: (user, _, { db }) => db.all`SELECT step, payload FROM ftueLogs WHERE userUid = ${user.uid} ORDER BY id`,
    media: pictureOf,
    account: (user) => user,
  },

  RegisteredUser: {
    is_active: () => 1,
    is_blocked: () => 0,
    is_confirmed: (user) => user.isConfirmed,
    media: pictureOf,
    account: (user) => user,
  },

  Account: {
    // The parent is the whole user row, whose own uid is the user's, not the account's.
    uid: (user) => user.accountUid,
    givenMemory: (_, __, { settings }) => settings.storageMb,
    // Usage is counted by the user's uid, not by the account's.
    total_taken_memory: (user, _, { db }) => usedMegabytes(db, user.uid as string),
    rewardForReferralGems: () => 5,
    maxReferralRewardGems: () => 25,
  },
}

interface NewUser {
  email?: string | null
  password?: string
  nickname?: string | null
  lang?: string | null
  referralToken?: string | null
}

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

/**
 * Gives salt and hash as base64 joined by a colon, a character that base64 does not use, so
 * isPassword can split them again. A fresh salt makes equal passwords differ in storage.
 */
export function hashPassword(password: string) {
  const salt = randomBytes(16)
  return `${salt.toString('base64')}:${scryptSync(password, salt, 32).toString('base64')}`
}

/**
 * Hashes the given password with the kept salt and compares in constant time. timingSafeEqual
 * throws when lengths differ, so the 32 here has to match the one in hashPassword and the hashes
 * already stored.
 */
export function isPassword(password: string, kept: string) {
  const [salt = '', hash = ''] = kept.split(':').map((part) => Buffer.from(part, 'base64'))
  return timingSafeEqual(scryptSync(password, salt, 32), Buffer.from(hash))
}
