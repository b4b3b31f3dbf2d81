/*
 * Lets users confirm their address, reset or change their password and move to another address.
 * Control of an address is proved by a token or code from mailedTokens, which is looked up first
 * and used up only when it takes effect. Both ways to a new password end in setPassword, which
 * also drops sessions and mailed reset links.
 */
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Database } from '../data/database.ts'
import type { Resolvers } from '../generated.ts'
import {
  awaitsCode,
  mailCode,
  mailedToken,
  mailLink,
  takeMailedCode,
  takeMailedToken,
  voidMailedLinks,
} from './mailedTokens.ts'
import { hashPassword, isPasswordOf } from './passwords.ts'

/** The address and the password with which somebody signs in. */
export const credentials: Resolvers = {
  Mutation: {
    sendMeVerificationLink(_, __, context) {
      mailLink(context, context.user, 'confirm')
      return true
    },

    checkEmailVerificationToken(_, { token }, { db, user }) {
      const known = mailedToken(db, token, 'confirm')
      if (!known) return false
      // Checked before the token is taken, so a link opened in the wrong account, or after the
      // address has changed, is not used up.
      if (known.userUid !== user.uid || known.email !== user.email) throw new Refusal(ERROR_MESSAGE.NOT_YOUR_ADDRESS)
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
    async createNewPasswordV2(_, { password, token }, { db }) {
      // This first look spares the slow hash when the token is unknown or expired. It does not
      // decide: while the hash is made, another request may use the same token, so it is taken
      // again inside the transaction, and only one of the two sets a password.
      if (!mailedToken(db, token, 'reset')) return false
      const hash = await hashPassword(password)
      return db.atOnce(() => {
        const known = takeMailedToken(db, token, 'reset')
        if (known) setPassword(db, known.userUid, hash)
        return !!known
      })
    },

    /** The same, but for the device on which it happens. */
    async changePasswordV2(_, { passwordInput }, { db, user, session }) {
      // Hashed before the check, so that nothing slow lies between finding the current password
      // right and replacing it.
      const hash = await hashPassword(passwordInput.new_password)
      if (!(await isPasswordOf(db, user, passwordInput.current_password))) return false
      db.atOnce(() => setPassword(db, user.uid, hash, session))
      return true
    },

    async requestChangeEmailV2(_, { inputData }, context) {
      const { db, user } = context
      if (!(await isPasswordOf(db, user, inputData.password))) throw new Refusal('The password is not correct')
      // The code goes to the new address, and the user keeps the old one until
      // validateConfirmationCode has accepted it.
      mailCode(context, user, inputData.newEmail.trim())
      return user
    },

    validateConfirmationCode(_, { code }, { db, user }) {
      const email = takeMailedCode(db, user.uid, code)
      // What is thrown takes all changes back, and a wrong attempt is to be counted.
      if (!email)
        return new Refusal(awaitsCode(db, user.uid) ? 'The code is not correct' : ERROR_MESSAGE.CODE_RAN_OUT) as never
      // Somebody may have taken the address since the code was mailed.
      if (db.get`SELECT 1 FROM users WHERE email = ${email}`) throw new Refusal('The email is in use')
      db.run`UPDATE users SET email = ${email}, isConfirmed = 1 WHERE uid = ${user.uid}`
      // Reset links went to the old address and would otherwise still open the account.
      voidMailedLinks(db, user.uid)
      return true
    },
  },
}

/** Signs the user out everywhere but in the session that is to stay. */
function setPassword(db: Database, userUid: string, hash: string, session = '') {
  // Both callers wrap these three writes in db.atOnce, so a new password is never stored while old
  // sessions or links live on.
  db.run`UPDATE users SET password = ${hash} WHERE uid = ${userUid}`
  db.run`DELETE FROM sessions WHERE userUid = ${userUid} AND uid <> ${session}`
  voidMailedLinks(db, userUid)
}
