import { createHash, randomUUID } from 'node:crypto'
import { createLocalJWKSet, exportJWK, generateKeyPair, jwtVerify, SignJWT } from 'jose'
import { Refusal } from '../api/refusal.ts'

/** Whoever vouches for people. This server plays both. */
export type Provider = 'google' | 'apple'

export interface Person {
  email: string
  name: string
}

const audience = 'app.brisvale.mobile'
const issuer = (provider: Provider) => `https://${provider}.accounts.test`

const pair = generateKeyPair('ES256')
const published = pair.then(async ({ publicKey }) => createLocalJWKSet({ keys: [await exportJWK(publicKey)] }))

/** The same person has the same id with a provider each time, and another one with the other. */
const subjectOf = (provider: Provider, email: string) =>
  createHash('sha256').update(`${provider} ${email.toLowerCase()}`).digest('hex').slice(0, 24)

const introduced = new Set<string>()

/** What the provider hands to the app about somebody who has chosen an account, in that provider's form. */
export async function vouchFor(provider: Provider, { email, name }: Person) {
  const subject = subjectOf(provider, email)
  const token = await new SignJWT({ email, email_verified: true, ...(provider === 'google' && { name }) })
    .setProtectedHeader({ alg: 'ES256' })
    .setIssuer(issuer(provider))
    .setAudience(audience)
    .setSubject(subject)
    .setIssuedAt()
    .setExpirationTime('10 minutes')
    .sign((await pair).privateKey)
  const code = randomUUID()
  if (provider === 'google') return { idToken: token, serverAuthCode: code, user: { id: subject, email, name } }

  const isFirst = !introduced.has(subject)
  introduced.add(subject)
  const [givenName = '', ...rest] = name.split(' ')
  return {
    identityToken: token,
    authorizationCode: code,
    user: subject,
    // This provider tells name and address the first time only.
    email: isFirst ? email : null,
    fullName: isFirst ? { givenName, familyName: rest.join(' '), nickname: null } : null,
  }
}

/** Who a token of the provider stands for. Nothing that the app says beside it counts. */
export async function identityIn(provider: Provider, token: string) {
  const claims = await jwtVerify(token, await published, {
    algorithms: ['ES256'],
    issuer: issuer(provider),
    audience,
    requiredClaims: ['sub', 'email', 'exp'],
  }).catch(() => undefined)
  if (!claims?.payload.email_verified) throw new Refusal('The identity token is not valid')
  const { sub, email, name } = claims.payload
  return { id: String(sub), email: String(email), name: name ? String(name) : undefined }
}
