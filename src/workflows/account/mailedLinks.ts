import { request, visitor } from '@/api/client'
import { isRefusal, knownFailure } from '@/api/failures'
import { graphql } from '@/api/graphql'
import { ERROR_MESSAGE } from '@/store'

const checkEmailVerificationToken = graphql(`
  mutation checkEmailVerificationToken($token: String!) {
    checkEmailVerificationToken(token: $token)
  }
`)

const sendMeVerificationLink = graphql(`
  mutation sendMeVerificationLink {
    sendMeVerificationLink
  }
`)

const checkForgotPasswordToken = graphql(`
  mutation checkForgotPasswordToken($token: String!) {
    checkForgotPasswordToken(token: $token)
  }
`)

const sendForgotPasswordLink = graphql(`
  mutation sendForgotPasswordLink($email: String!) {
    sendForgotPasswordLink(email: $email)
  }
`)

/** The links that prove whose address it is: asking for them, and checking those that come back. */
export const mailedLinks = {
  /**
   * Whether a confirmation link was still good, or the text of the refusal where it is for somebody else's address.
   * Nothing when no answer came.
   */
  async checkEmailVerificationToken({ token }: { token: string }) {
    try {
      return (await request(checkEmailVerificationToken, { token })).checkEmailVerificationToken
    } catch (error) {
      return isRefusal(error) ? (knownFailure(error, [ERROR_MESSAGE.NOT_YOUR_ADDRESS]) ?? false) : undefined
    }
  },

  /** Gives whether the mail was sent. */
  async sendMeVerificationLink() {
    try {
      return (await request(sendMeVerificationLink)).sendMeVerificationLink
    } catch {
      return false
    }
  },

  /** Whether the link of a mail is still good. Nothing when no answer came. */
  async checkForgotPasswordToken({ token }: { token: string }) {
    try {
      return (await request(checkForgotPasswordToken, { token }, visitor)).checkForgotPasswordToken
    } catch (error) {
      return isRefusal(error) ? false : undefined
    }
  },

  /** False for an address that no account has, and nothing when no answer came. */
  async sendForgotPasswordLink({ email }: { email: string }) {
    try {
      return (await request(sendForgotPasswordLink, { email }, visitor)).sendForgotPasswordLink
    } catch (error) {
      return isRefusal(error) ? false : undefined
    }
  },
}
