export { InviteeScreen } from './managing/InviteeScreen'
export { ManageInviteesScreen } from './managing/ManageInviteesScreen'
