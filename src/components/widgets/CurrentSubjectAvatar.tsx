import type { ColorValue } from 'react-native'
import { subjectOn, useCustomSelector } from '@/store'
import { bgDefault } from '../tokens'
import { Avatar } from './Avatar'

interface CurrentSubjectAvatarProps {
  /** For a screen that keeps its Timeline when a notification shows another one. */
  timelineId?: string
  customDiameter?: number
  customFontSize?: number
  /** Behind the letter that stands for a picture. */
  customColor?: ColorValue
  /** The signed-in user instead. */
  accountAvatar?: boolean
}

/** Whose Timeline is on screen: a child, a pet or a group. */
export function CurrentSubjectAvatar({
  timelineId,
  customDiameter = 40,
  customFontSize = 16,
  customColor = bgDefault,
  accountAvatar = false,
}: CurrentSubjectAvatarProps) {
  const picture = useCustomSelector((state) => (accountAvatar ? state.avatarUser : state.avatar)?.file_path)
  const name = useCustomSelector((state) => (accountAvatar ? state.nicknameData?.nickname : state.baby_name))
  const other = useCustomSelector((state) =>
    timelineId && timelineId !== state.timelineId ? subjectOn(timelineId)(state) : undefined,
  )
  return (
    <Avatar
      user={
        other
          ? { nickname: other.name, file_path: other.originalFilePath }
          : { nickname: name ?? '', file_path: picture }
      }
      size={customDiameter}
      letterSize={customFontSize}
      oneBackgroundColor={customColor}
    />
  )
}
