import { createHash, randomBytes, randomInt } from 'node:crypto'
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
import { inLanguage } from '../languages.ts'
import { now } from '../time.ts'
import { greeting, mailTexts } from './texts.ts'

type Purpose = 'confirm' | 'reset' | 'change'

const hour = 3600
const lifetimes: Record<Purpose, number> = { confirm: 72 * hour, reset: hour, change: hour / 4 }

const hashOf = (secret: string) => createHash('sha256').update(secret).digest('base64')

function keep(db: Database, secret: string, purpose: Purpose, userUid: string, email: string) {
  db.run`DELETE FROM mailedTokens WHERE expiresAt < ${now()}`
  db.run`
    INSERT INTO mailedTokens (hash, userUid, purpose, email, expiresAt)
    VALUES (${hashOf(secret)}, ${userUid}, ${purpose}, ${email}, ${now(lifetimes[purpose])})`
}

/** More than anybody needs who looks for a mail that does not come. */
const mostLinks = 20

/**
 * Mails a link that proves that its reader owns the address. Earlier ones still work: anybody can ask for another, and
 * whoever has done so twice opens the mail that came first.
 */
export function mailLink(
  { db, sendMail, ownOrigin }: Pick<Context, 'db' | 'sendMail' | 'ownOrigin'>,
  user: Row,
  purpose: 'confirm' | 'reset',
) {
  const sent = db.get`
    SELECT count(*) AS count FROM mailedTokens
    WHERE userUid = ${user.uid} AND purpose = ${purpose} AND email = ${user.email} AND expiresAt > ${now()}`
  if (sent?.count >= mostLinks) return
  const token = randomBytes(24).toString('base64url')
  keep(db, token, purpose, user.uid, user.email)
  const path = { confirm: 'emailconfirm', reset: 'emailforgotpassword' }[purpose]
  const [subject, request] = inLanguage(mailTexts, user.lang)[purpose]
  const link = `${ownOrigin}/${path}/${token}`
  sendMail({ to: user.email, subject, text: `${greeting(user)}\n\n${request}\n${link}`, links: [link] })
}

/** A code is short: after a few wrong ones it is void, and after many there is no other for a while. */
const triesForEach = 5
const triesForAll = 25

const lastCode = (db: Database, userUid: string) =>
  db.get`SELECT * FROM mailedTokens WHERE userUid = ${userUid} AND purpose = 'change' AND expiresAt > ${now()}`

/** Mails a number to a new address, to be typed into the app. */
export function mailCode({ db, sendMail }: Pick<Context, 'db' | 'sendMail'>, user: Row, email: string) {
  const failures = lastCode(db, user.uid)?.failures ?? 0
  if (failures >= triesForAll) throw new Refusal(ERROR_MESSAGE.TOO_MANY_CODES)
  const code = randomInt(100_000, 1_000_000)
  db.run`DELETE FROM mailedTokens WHERE userUid = ${user.uid} AND purpose = 'change'`
  keep(db, `${user.uid} ${code}`, 'change', user.uid, email)
  db.run`UPDATE mailedTokens SET failures = ${failures} WHERE userUid = ${user.uid} AND purpose = 'change'`
  const [subject, text] = inLanguage(mailTexts, user.lang).code
  sendMail({ to: email, subject, text: text.replace('{code}', String(code)), links: [] })
}

export const mailedToken = (db: Database, token: string, purpose: Purpose) =>
  db.get`SELECT * FROM mailedTokens WHERE hash = ${hashOf(token)} AND purpose = ${purpose} AND expiresAt > ${now()}`

/** Gives the user and the address for which the token was mailed. It serves once. */
export function takeMailedToken(db: Database, token: string, purpose: Purpose) {
  const known = mailedToken(db, token, purpose)
  if (known) db.run`DELETE FROM mailedTokens WHERE hash = ${known.hash}`
  return known
}

/** Whoever changes their address or password may do so because somebody else reads their mails. */
export const voidMailedLinks = (db: Database, userUid: string) =>
  db.run`DELETE FROM mailedTokens WHERE userUid = ${userUid} AND purpose = 'reset'`

/** Gives the new address to which the code was mailed. */
export function takeMailedCode(db: Database, userUid: string, code: number): string | undefined {
  const known = takeMailedToken(db, `${userUid} ${code}`, 'change')
  if (!known) {
    db.run`
      UPDATE mailedTokens SET failures = failures + 1,
        hash = iif((failures + 1) % ${triesForEach} = 0, ${voidOf(userUid)}, hash)
      WHERE userUid = ${userUid} AND purpose = 'change'`
  }
  return known?.email
}

/** Stands in the place of a code that nobody can type any more. */
const voidOf = (userUid: string) => `void ${userUid}`

/** Whether there is a code that the user can still type. */
export const awaitsCode = (db: Database, userUid: string) =>
  ![undefined, voidOf(userUid)].includes(lastCode(db, userUid)?.hash)
