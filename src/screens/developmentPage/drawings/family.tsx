/*
 * Collects the drawings about family, invitations and rights into one Drawings object. Nothing
 * here runs beyond building the elements as the module loads; the widths tell whoever shows the
 * animations how wide each one is.
 */
import { AcceptInviteAvatarAnimation } from '@/assets/animations/acceptInviteAvatar'
import { ConfettiAnimation } from '@/assets/animations/celebration/confetti'
import { InviteReadyAnimation } from '@/assets/animations/inviteReady'
import { InviteSentAnimation } from '@/assets/animations/inviteSent'
import { AcceptInviteAvatar } from '@/components/art/family/AcceptInviteAvatar'
import { CongratulationPanda } from '@/components/art/family/CongratulationPanda'
import { HeartWithLetter } from '@/components/art/hearts'
import { BabyAvatar, BirthArt, EnvelopeArt, PandaInCircle, SmilingStar } from '@/components/art/rounds'
import { AddContent, Comment, Eye, Like, MomentsIcon, QuestionIcon } from '@/components/icons/rights'
import { SendIcon } from '@/components/icons/SendIcon'
import type { Drawings } from './Drawings'

/**
 * Each key repeats the name of its component or animation, so a drawing can be found in the code
 * by its label. The keys must differ within a record, and TypeScript rejects a literal that has
 * one twice. The two invite animations are 165 wide, while the avatar and the confetti take 340.
 */
export const family: Drawings = {
  pictures: {
    CongratulationPanda: <CongratulationPanda nickname="Mila" />,
    AcceptInviteAvatar: <AcceptInviteAvatar />,
    HeartWithLetter: <HeartWithLetter width={170} height={170} />,
    BabyAvatar: <BabyAvatar />,
    BirthArt: <BirthArt />,
    PandaInCircle: <PandaInCircle />,
    EnvelopeArt: <EnvelopeArt />,
    SmilingStar: <SmilingStar />,
    MomentsIcon: <MomentsIcon />,
    Eye: <Eye />,
    Like: <Like />,
    Comment: <Comment />,
    AddContent: <AddContent />,
    QuestionIcon: <QuestionIcon />,
    SendIcon: <SendIcon />,
  },
  animations: {
    InviteReadyAnimation: [InviteReadyAnimation, 165],
    InviteSentAnimation: [InviteSentAnimation, 165],
    AcceptInviteAvatarAnimation: [AcceptInviteAvatarAnimation, 340],
    ConfettiAnimation: [ConfettiAnimation, 340],
  },
}
