import { request } from '@/api/client'
import { graphql } from '@/api/graphql'

const refreshInviteeToken = graphql(`
  mutation refreshInviteeToken($inviteeUid: String!) {
    refreshInviteeToken(inviteeUid: $inviteeUid) {
      token
    }
  }
`)

const markRefreshedInviteeAsSent = graphql(`
  mutation markRefreshedInviteeAsSent($inviteeUid: String!) {
    markRefreshedInviteeAsSent(inviteeUid: $inviteeUid)
  }
`)

/** New links for invitations that nobody has accepted. */
export const invites = {
  /** Gives the new token in a record, or false. The old link has stopped working by then. */
  async refreshInviteeToken({ inviteeUid }: { inviteeUid: string }) {
    try {
      const invitation = (await request(refreshInviteeToken, { inviteeUid })).refreshInviteeToken
      return invitation.token ? invitation : false
    } catch {
      return false
    }
  },

  async markRefreshedInviteeAsSent({ inviteeUid }: { inviteeUid: string }) {
    try {
      return (await request(markRefreshedInviteeAsSent, { inviteeUid })).markRefreshedInviteeAsSent
    } catch {
      return false
    }
  },
}
