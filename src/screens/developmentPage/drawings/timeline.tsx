/*
 * Collects the drawings of the timeline into one Drawings object: post art, marks, banners, icons
 * and the avatars for invitations, followed by the animations. It is data only, built once as the
 * module loads, with no state and no handlers. Pictures are finished elements that already carry
 * their props, so a different size or form means another entry. An animation is kept as data with
 * the width to show it in, and its own w and h travel with it.
 */
import { View } from 'react-native'
import { BirthdayBornAnimation } from '@/assets/animations/birthdayBorn'
import { BirthdayNotBornAnimation } from '@/assets/animations/birthdayNotBorn'
import { BirthdayPetAnimation } from '@/assets/animations/birthdayPet'
import { GemsAnimation } from '@/assets/animations/celebration/gems'
import { HeaderConfettiAnimation } from '@/assets/animations/celebration/headerConfetti'
import { CongratulationPandaAnimation } from '@/assets/animations/congratulationPanda'
import { UploadBlackAnimation, UploadWhiteAnimation } from '@/assets/animations/waiting/upload'
import { CoinIcon } from '@/components/art/CoinIcon'
import { JournalArt } from '@/components/art/posts/JournalArt'
import { MeasurementArt } from '@/components/art/posts/MeasurementArt'
import { RulerArt } from '@/components/art/posts/RulerArt'
import { SingingBird, SingingBirdWithShadow } from '@/components/art/posts/SingingBird'
import { InvitePavrinAvatar, InviteReminderAvatar } from '@/components/art/timeline/aroundAvatar'
import { AchievementBannerArt, InviteBannerArt } from '@/components/art/timeline/banners'
import { CloudRain } from '@/components/art/timeline/CloudRain'
import { ActivityIcon } from '@/components/icons/ActivityIcon'
import { AddContentIcon } from '@/components/icons/AddContentIcon'
import { ArrowDown } from '@/components/icons/ArrowDown'
import { CheckboxCheckedIcon, CheckboxUncheckedIcon } from '@/components/icons/checkboxes'
import { EditMarker } from '@/components/icons/EditMarker'
import { AlertMark } from '@/components/icons/marks/AlertMark'
import { AudioWaveAndPlayIcon } from '@/components/icons/marks/AudioWaveAndPlayIcon'
import { MultipleMediaMark } from '@/components/icons/marks/MultipleMediaMark'
import { PlayMark } from '@/components/icons/marks/PlayMark'
import { PostMark } from '@/components/icons/marks/PostMark'
import { TickMark } from '@/components/icons/TickMark'
import type { Drawings } from './Drawings'

/**
 * String keys keep the order they are written in, and some labels lean on that: audio, journal and
 * measurement make sense only after 'AddContentIcon, media', as ticked and delete do after
 * TickMark. Moving such an entry away from its group leaves a label that no longer tells which
 * component it belongs to. MeasurementArt gets no size of its own here, so a View of 140 by 120
 * bounds it. Among the animations the two uploads are 90 wide and the header confetti 345, the
 * rest 165.
 */
export const timeline: Drawings = {
  pictures: {
    SingingBird: <SingingBird />,
    SingingBirdWithShadow: <SingingBirdWithShadow />,
    AudioWaveAndPlayIcon: <AudioWaveAndPlayIcon />,
    JournalArt: <JournalArt />,
    MeasurementArt: (
      <View style={{ width: 140, height: 120 }}>
        <MeasurementArt />
      </View>
    ),
    RulerArt: <RulerArt width={60} height={60} />,
    CoinIcon: <CoinIcon />,
    'PostMark, like': <PostMark name="like" />,
    'PostMark, comment': <PostMark name="comment" />,
    AlertMark: <AlertMark />,
    PlayMark: <PlayMark />,
    MultipleMediaMark: <MultipleMediaMark />,
    'AddContentIcon, media': <AddContentIcon kind="media" />,
    audio: <AddContentIcon kind="audio" />,
    journal: <AddContentIcon kind="journal" />,
    measurement: <AddContentIcon kind="measurement" />,
    InviteBannerArt: <InviteBannerArt width={350} height={120} />,
    AchievementBannerArt: <AchievementBannerArt width={350} height={120} />,
    ActivityIcon: <ActivityIcon />,
    CheckboxCheckedIcon: <CheckboxCheckedIcon />,
    CheckboxUncheckedIcon: <CheckboxUncheckedIcon />,
    ArrowDown: <ArrowDown />,
    EditMarker: <EditMarker />,
    TickMark: <TickMark />,
    ticked: <TickMark form="ticked" />,
    delete: <TickMark form="delete" />,
    CloudRain: <CloudRain />,
    InviteReminderAvatar: <InviteReminderAvatar />,
    InvitePavrinAvatar: <InvitePavrinAvatar />,
  },
  animations: {
    UploadBlackAnimation: [UploadBlackAnimation, 90],
    UploadWhiteAnimation: [UploadWhiteAnimation, 90],
    BirthdayBornAnimation: [BirthdayBornAnimation, 165],
    BirthdayNotBornAnimation: [BirthdayNotBornAnimation, 165],
    BirthdayPetAnimation: [BirthdayPetAnimation, 165],
    CongratulationPandaAnimation: [CongratulationPandaAnimation, 165],
    GemsAnimation: [GemsAnimation, 165],
    HeaderConfettiAnimation: [HeaderConfettiAnimation, 345],
  },
}
