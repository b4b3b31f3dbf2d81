import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { StateHelper } from '@/store'

const emailOfUser = graphql(`
  query MeV4Email {
    meV4 {
      email
      is_confirmed
    }
  }
`)

/** Asks which address the account has, and whether it is confirmed. Gives the address, or nothing without an answer. */
export async function refreshEmailState() {
  try {
    const { email, is_confirmed } = (await request(emailOfUser)).meV4
    StateHelper.setAll({ email: email ?? '', isEmailConfirmed: !!is_confirmed })
    return email
  } catch {
    return undefined
  }
}
