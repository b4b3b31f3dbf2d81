import { requestFailedPopUp } from '@/bridge/popUps'
import type { ChosenPicture } from './ownPicture'
import { useAvatarChoice } from './useAvatarChoice'

/** The way to a new picture that is sent at once. `save` gives nothing when it has said itself what is the matter. */
export const useAvatarChange = (
  save: (picture: ChosenPicture, isWanted: () => boolean) => Promise<boolean | undefined>,
) =>
  useAvatarChoice(async (picture, isWanted) => {
    const hasArrived = await save(picture, isWanted)
    if (hasArrived === false && isWanted()) requestFailedPopUp()
    return !!hasArrived
  })
