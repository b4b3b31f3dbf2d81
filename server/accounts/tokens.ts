/*
 * Hands out and checks the two tokens of a session: a signed access token that expires, and a
 * random refresh token of which the database holds only the hash. signIn opens the session,
 * refresh trades a known refresh token for a further pair, and confirm drops the older ones. check
 * looks the session up on each call, so deleting its row ends access even before the access token
 * expires.
 */
import { createHash, randomBytes, randomUUID } from 'node:crypto'
import { jwtVerify, SignJWT } from 'jose'
import { Refusal } from '../api/refusal.ts'
import { type Database, now, type Row } from '../database.ts'
import type { Settings } from '../service.ts'

export interface TokenPair {
  access_token: string
  refresh_token: string
}

export interface Tokens {
  signIn(userUid: string): Promise<TokenPair>
  refresh(refreshToken: string): Promise<TokenPair>
  /** Retires every other refresh token of the session. */
  confirm(session: string, refreshToken: string): void
  signOut(refreshToken: string): void
  /** The user an access token stands for, while it and its session are alive. */
  check(accessToken: string): Promise<{ user: Row; session: string } | undefined>
}

const hashOf = (token: string) => createHash('sha256').update(token).digest('base64')

export function createTokens(db: Database, secret: Uint8Array, settings: Settings): Tokens {
  const issue = async (session: string, userUid: string, isConfirmed: boolean): Promise<TokenPair> => {
    const refreshToken = randomBytes(32).toString('base64url')
    db.run`INSERT INTO refreshTokens VALUES (${hashOf(refreshToken)}, ${session}, ${isConfirmed})`
    // The expiry is absolute and in whole seconds: at 1000500 ms with 60 seconds to live it is
    // 1060. The random jti keeps two tokens from the same second apart.
    const accessToken = await new SignJWT({ session })
      .setProtectedHeader({ alg: 'HS256' })
      .setSubject(userUid)
      .setExpirationTime(Math.floor(Date.now() / 1000) + settings.accessTokenSeconds)
      .setJti(randomUUID())
      .sign(secret)
    return { access_token: accessToken, refresh_token: refreshToken }
  }

  const confirm = (session: string, refreshToken: string) => {
    const hash = hashOf(refreshToken)
    // Both hash and session have to match. Where they do not, nothing changes and the throw comes
    // before the DELETE, so the session keeps its tokens.
    const { changes } = db.run`
      UPDATE refreshTokens SET isConfirmed = 1 WHERE hash = ${hash} AND sessionUid = ${session}`
    if (!changes) throw new Refusal('Refresh token is not valid')
    db.run`DELETE FROM refreshTokens WHERE sessionUid = ${session} AND hash <> ${hash}`
  }

  return {
    signIn(userUid) {
      const session = randomUUID()
      db.run`INSERT INTO sessions VALUES (${session}, ${userUid}, ${now()})`
      return issue(session, userUid, true)
    },

    refresh(refreshToken) {
      const known = db.get`
        SELECT sessionUid, userUid, isConfirmed FROM refreshTokens JOIN sessions ON sessions.uid = sessionUid
        WHERE hash = ${hashOf(refreshToken)}`
      if (!known || settings.refuseRefresh) throw new Refusal('Refresh token is not valid')
      // An app whose confirmation got lost comes back with the unconfirmed token: that is the confirmation.
      if (!known.isConfirmed) confirm(known.sessionUid, refreshToken)
      // The token just used stays valid until the new one is confirmed. Say A is confirmed and
      // gives B: if B gets lost on the way, A still works; once B is confirmed or used to refresh,
      // A is deleted.
      return issue(known.sessionUid, known.userUid, false)
    },

    confirm,

    signOut(refreshToken) {
      // For an unknown token the subquery is NULL, which equals no uid, so nothing is deleted and
      // nothing thrown.
      db.run`
        DELETE FROM sessions
        WHERE uid = (SELECT sessionUid FROM refreshTokens WHERE hash = ${hashOf(refreshToken)})`
    },

    async check(accessToken) {
      try {
        const { payload } = await jwtVerify(accessToken, secret, { algorithms: ['HS256'] })
        const session = String(payload.session)
        // User and session must belong together and both still exist; a valid signature alone is
        // not enough.
        const user = db.get`
          SELECT users.* FROM users JOIN sessions ON sessions.userUid = users.uid
          WHERE users.uid = ${payload.sub} AND sessions.uid = ${session}`
        return user && { user, session }
      } catch {
        return undefined
      }
    },
  }
}
