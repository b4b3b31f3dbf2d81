import { createHash, randomBytes, randomUUID } from 'node:crypto'
import { jwtVerify, SignJWT } from 'jose'
import { Refusal } from '../api/refusal.ts'
import type { Database, Row } from '../data/database.ts'
import type { Settings } from '../settings.ts'
import { now } from '../time.ts'

interface TokenPair {
  access_token: string
  refresh_token: string
}

/** Who is signed in where. A session lives until somebody ends it, its tokens change. */
export interface Sessions {
  begin(userUid: string): Promise<TokenPair>
  refresh(refreshToken: string): Promise<TokenPair>
  /** Retires every other refresh token of the session. */
  confirm(session: string, refreshToken: string): void
  end(refreshToken: string): void
  /** The session that an access token was given to, as long as the token is valid. */
  sessionOf(accessToken: string): Promise<string | undefined>
  /** The user whose session it is, until it ends. */
  userOf(session?: string): Row | undefined
}

const hashOf = (token: string) => createHash('sha256').update(token).digest('base64')

export function createSessions(db: Database, secret: Uint8Array, settings: Settings): Sessions {
  const issue = async (session: string, isConfirmed: boolean): Promise<TokenPair> => {
    const refreshToken = randomBytes(32).toString('base64url')
    db.run`INSERT INTO refreshTokens VALUES (${hashOf(refreshToken)}, ${session}, ${isConfirmed})`
    const accessToken = await new SignJWT()
      .setProtectedHeader({ alg: 'HS256' })
      .setSubject(session)
      .setExpirationTime(Math.floor(Date.now() / 1000) + settings.accessTokenSeconds)
      .setJti(randomUUID())
      .sign(secret)
    return { access_token: accessToken, refresh_token: refreshToken }
  }

  const confirm = (session: string, refreshToken: string) => {
    const hash = hashOf(refreshToken)
    const { changes } = db.run`
      UPDATE refreshTokens SET isConfirmed = 1 WHERE hash = ${hash} AND sessionUid = ${session}`
    if (!changes) throw new Refusal('Refresh token is not valid')
    db.run`DELETE FROM refreshTokens WHERE sessionUid = ${session} AND hash <> ${hash}`
  }

  return {
    begin(userUid) {
      const session = randomUUID()
      db.run`INSERT INTO sessions VALUES (${session}, ${userUid}, ${now()})`
      return issue(session, true)
    },

    refresh(refreshToken) {
      const known = db.get`SELECT sessionUid, isConfirmed FROM refreshTokens WHERE hash = ${hashOf(refreshToken)}`
      if (!known || settings.refuseRefresh) throw new Refusal('Refresh token is not valid')
      // An app whose confirmation got lost comes back with the unconfirmed token: that is the confirmation.
      if (!known.isConfirmed) confirm(known.sessionUid, refreshToken)
      return issue(known.sessionUid, false)
    },

    confirm,

    end(refreshToken) {
      db.run`
        DELETE FROM sessions
        WHERE uid = (SELECT sessionUid FROM refreshTokens WHERE hash = ${hashOf(refreshToken)})`
    },

    async sessionOf(accessToken) {
      const token = await jwtVerify(accessToken, secret, { algorithms: ['HS256'] }).catch(() => undefined)
      return token?.payload.sub
    },

    userOf: (session) =>
      db.get`SELECT users.* FROM users JOIN sessions ON sessions.userUid = users.uid WHERE sessions.uid = ${session}`,
  }
}
