import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'
import { Refusal } from '../api/refusal.ts'
import type { Resolvers } from '../generated.ts'
import { mailCode, mailedToken, mailLink, takeMailedCode, takeMailedToken } from './mailedTokens.ts'

/** The address and the password with which somebody signs in. */
export const credentials: Resolvers = {
  Mutation: {
    sendMeVerificationLink(_, __, context) {
      mailLink(context, context.user, 'confirm')
      return true
    },

    checkEmailVerificationToken(_, { token }, { db, user }) {
      const known = mailedToken(db, token, 'confirm')
      if (known?.userUid !== user.uid || known?.email !== user.email) return false
      takeMailedToken(db, token, 'confirm')
      db.run`UPDATE users SET isConfirmed = 1 WHERE uid = ${user.uid}`
      return true
    },

    sendForgotPasswordLink(_, { email }, context) {
      const user = context.db.get`SELECT * FROM users WHERE email = ${email.trim()}`
      if (user) mailLink(context, user, 'reset')
      return !!user
    },

    checkForgotPasswordToken: (_, { token }, { db }) => !!mailedToken(db, token, 'reset'),

    /** Whoever else is signed in with the old password is signed out. */
    createNewPasswordV2(_, { password, token }, { db }) {
      const known = takeMailedToken(db, token, 'reset')
      if (!known) return false
      db.run`UPDATE users SET password = ${hashPassword(password)} WHERE uid = ${known.userUid}`
      db.run`DELETE FROM sessions WHERE userUid = ${known.userUid}`
      return true
    },

    /** The same, but for the device on which it happens. */
    changePasswordV2(_, { passwordInput }, { db, user, session }) {
      if (!isPassword(passwordInput.current_password, user.password)) return false
      db.run`UPDATE users SET password = ${hashPassword(passwordInput.new_password)} WHERE uid = ${user.uid}`
      db.run`DELETE FROM sessions WHERE userUid = ${user.uid} AND uid <> ${session}`
      return true
    },

    requestChangeEmailV2(_, { inputData }, context) {
      const { user } = context
      if (!isPassword(inputData.password, user.password)) throw new Refusal('The password is not correct')
      mailCode(context, user, inputData.newEmail.trim())
      return user
    },

    validateConfirmationCode(_, { code }, { db, user }) {
      const email = takeMailedCode(db, user.uid, code)
      // What is thrown takes all changes back, and a wrong attempt is to be counted.
      if (!email) return new Refusal('The code is not correct') as never
      if (db.get`SELECT 1 FROM users WHERE email = ${email}`) throw new Refusal('The email is in use')
      db.run`UPDATE users SET email = ${email}, isConfirmed = 1 WHERE uid = ${user.uid}`
      return true
    },
  },
}

export function hashPassword(password: string) {
  const salt = randomBytes(16)
  return `${salt.toString('base64')}:${scryptSync(password, salt, 32).toString('base64')}`
}

/** Whoever signs in with a provider only has no password, and none fits. */
export function isPassword(password: string, kept: string | null) {
  if (!kept) return false
  const [salt = '', hash = ''] = kept.split(':').map((part) => Buffer.from(part, 'base64'))
  return timingSafeEqual(scryptSync(password, salt, 32), Buffer.from(hash))
}
