import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { account } from './account'
import { refreshEmailState } from './emailState'

const deleteAccount = graphql(`
  mutation deleteAccount {
    deleteAccount
  }
`)

export const accountDeletion = {
  /** True also for an account that is gone already: an earlier answer may have got lost. */
  async deleteAccount() {
    // Afterwards only the address can tell whether the account is there, and another phone may have changed it.
    const email = await refreshEmailState()
    if (email === undefined) return false
    try {
      return (await request(deleteAccount)).deleteAccount || undefined
    } catch {
      const answer = email && (await account.checkEmailExist({ email }))
      return !!answer && !answer.data.checkIfUserExistsByEmail
    }
  },
}
