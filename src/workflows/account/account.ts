import { request, visitor } from '@/api/client'
import { isRefusal, knownFailure } from '@/api/failures'
import { graphql } from '@/api/graphql'
import { sendOperation } from '@/api/sendOperation'
import { ERROR_MESSAGE, StateHelper, store, WorkflowRunner } from '@/store'
import { refreshMailbox } from './mailbox'

const changeNicknameV2 = graphql(`
  mutation changeNicknameV2($nickname: String!) {
    changeNicknameV2(nickname: $nickname) {
      nickname
      isDefaultNickname
    }
  }
`)

const checkEmailExist = graphql(`
  query checkEmailExist($email: String!) {
    checkIfUserExistsByEmail(email: $email)
  }
`)

const createFeedback = graphql(`
  mutation createFeedback($inputData: FeedbackInputGraphql!) {
    createFeedback(inputData: $inputData) {
      comment
      stars
    }
  }
`)

const getClientConfig = graphql(`
  query getClientConfig {
    getClientConfig {
      rnoas
    }
  }
`)

const gemsOfAccount = graphql(`
  query MeV4Gems {
    meV4 {
      account {
        gems
      }
    }
  }
`)

const referralLinkOfUser = graphql(`
  query MeV4ReferralLink {
    meV4 {
      referralLink
    }
  }
`)

const requestChangeEmailV2 = graphql(`
  mutation requestChangeEmailV2($newEmail: String!, $password: String!) {
    requestChangeEmailV2(inputData: { newEmail: $newEmail, password: $password }) {
      nickname
    }
  }
`)

const validateConfirmationCode = graphql(`
  mutation validateConfirmationCode($code: Float!) {
    validateConfirmationCode(code: $code)
  }
`)

/** The user's account, by single requests. None of them tells the user anything. */
export const account = {
  async changeNickname({ newNickname }: { newNickname: string }) {
    try {
      const nicknameData = (await request(changeNicknameV2, { nickname: newNickname })).changeNicknameV2
      StateHelper.setIn(['nicknameData'], nicknameData)
      return true
    } catch {
      return false
    }
  },

  /** Gives the server's answer in `data`, or false when there is none. */
  async checkEmailExist({ email }: { email: string }) {
    try {
      return { data: await request(checkEmailExist, { email: email.trim() }, visitor) }
    } catch {
      return false
    }
  },

  async createFeedback(inputData: { comment: string; stars: number }) {
    try {
      const isTaken = !!(await request(createFeedback, { inputData })).createFeedback
      refreshMailbox() // nobody is asked for it any more
      return isTaken
    } catch {
      return false
    }
  },

  async getClientConfig() {
    const answer = await request(getClientConfig, undefined, visitor).catch(() => null)
    return answer?.getClientConfig ?? { rnoas: 0 }
  },

  async getGems() {
    const before = store.getState().gems
    try {
      const { gems } = (await request(gemsOfAccount)).meV4.account
      if (store.getState().gems === before) StateHelper.setIn(['gems'], gems) // else something newer has come
    } catch {}
  },

  async getReferralLink() {
    try {
      StateHelper.setIn(['referralLink'], (await request(referralLinkOfUser)).meV4.referralLink)
    } catch {}
  },

  /** Tells the server who has signed out here. What it does not hear is said again with the next connection. */
  async logoutRequest() {
    const { unsentSignOuts, access_token } = store.getState()
    const query = 'mutation logout($refreshToken: String!) { logout(refreshToken: $refreshToken) }'
    const tell = async (refreshToken: string) => {
      const { data } = await sendOperation<{ logout: boolean }>(query, { refreshToken }, access_token)
      if (data?.logout) StateHelper.updateIn(['unsentSignOuts'], (all) => all.filter((token) => token !== refreshToken))
    }
    await Promise.allSettled(unsentSignOuts.map(tell))
  },

  /** Has a code mailed to the new address. False for a wrong password, and nothing when it may work later. */
  async requestChangeEmail({ newEmail, password }: { newEmail: string; password: string }) {
    try {
      return !!(await request(requestChangeEmailV2, { newEmail, password })).requestChangeEmailV2
    } catch (error) {
      const isWrong = isRefusal(error) && !knownFailure(error, [ERROR_MESSAGE.TOO_MANY_CODES])
      return isWrong ? false : undefined
    }
  },

  /**
   * Gives the server's answer in `data`, false for a wrong code, the text of the refusal for one that has run out, or
   * nothing when no answer came.
   */
  async validateConfirmationCode({ code }: { code: number }) {
    try {
      const data = await request(validateConfirmationCode, { code })
      return data.validateConfirmationCode && { data }
    } catch (error) {
      return isRefusal(error) ? (knownFailure(error, [ERROR_MESSAGE.CODE_RAN_OUT]) ?? false) : undefined
    }
  },
}

/** What the service decides for the app, such as whether it asks for names. */
export const retrieveClientConfig = () => WorkflowRunner.run(['account', 'getClientConfig'])
