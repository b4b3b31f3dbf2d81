import { createHash, randomBytes, randomInt } from 'node:crypto'
import type { Context } from '../context.ts'
import type { Database, Row } from '../database.ts'
import { now } from '../time.ts'

type Purpose = 'confirm' | 'reset' | 'change'

const hour = 3600
const lifetimes: Record<Purpose, number> = { confirm: 72 * hour, reset: hour, change: hour / 4 }

const hashOf = (secret: string) => createHash('sha256').update(secret).digest('base64')

function keep(db: Database, secret: string, purpose: Purpose, userUid: string, email: string) {
  db.run`DELETE FROM mailedTokens WHERE userUid = ${userUid} AND purpose = ${purpose}`
  db.run`
    INSERT INTO mailedTokens (hash, userUid, purpose, email, expiresAt)
    VALUES (${hashOf(secret)}, ${userUid}, ${purpose}, ${email}, ${now(lifetimes[purpose])})`
}

/** Mails a link that proves that its reader owns the address. Earlier links of the same kind are void. */
export function mailLink(
  { db, sendMail, ownOrigin }: Pick<Context, 'db' | 'sendMail' | 'ownOrigin'>,
  user: Row,
  purpose: 'confirm' | 'reset',
) {
  const token = randomBytes(24).toString('base64url')
  keep(db, token, purpose, user.uid, user.email)
  const [path, subject, request] = {
    confirm: ['emailconfirm', 'Confirm your email', 'Please confirm your email address:'],
    reset: ['emailforgotpassword', 'Reset your password', 'Choose a new password here, within an hour:'],
  }[purpose] as [string, string, string]
  const link = `${ownOrigin}/${path}/${token}`
  sendMail({ to: user.email, subject, text: `Hello ${user.nickname},\n\n${request}\n${link}`, links: [link] })
}

/** Mails a number to a new address, to be typed into the app. */
export function mailCode({ db, sendMail }: Pick<Context, 'db' | 'sendMail'>, user: Row, email: string) {
  const code = randomInt(100_000, 1_000_000)
  keep(db, `${user.uid} ${code}`, 'change', user.uid, email)
  sendMail({ to: email, subject: 'Your validation code', text: `Your validation code is ${code}`, links: [] })
}

export const mailedToken = (db: Database, token: string, purpose: Purpose) =>
  db.get`SELECT * FROM mailedTokens WHERE hash = ${hashOf(token)} AND purpose = ${purpose} AND expiresAt > ${now()}`

/** Gives the user and the address for which the token was mailed. It serves once. */
export function takeMailedToken(db: Database, token: string, purpose: Purpose) {
  const known = mailedToken(db, token, purpose)
  if (known) db.run`DELETE FROM mailedTokens WHERE hash = ${known.hash}`
  return known
}

/** Gives the new address to which the code was mailed. A code is short: after a few wrong ones it is void. */
export function takeMailedCode(db: Database, userUid: string, code: number): string | undefined {
  const known = takeMailedToken(db, `${userUid} ${code}`, 'change')
  if (!known) {
    db.run`UPDATE mailedTokens SET failures = failures + 1 WHERE userUid = ${userUid} AND purpose = 'change'`
    db.run`DELETE FROM mailedTokens WHERE failures >= 5`
  }
  return known?.email
}
