/*
 * Saves the picture the user has chosen and answers whether it arrived.
 */
import { requestFailedPopUp } from '@/bridge/popUps'
import { saveOwnPicture, useAvatarChoice } from '@/screens/avatars'

/** A new picture for the user. */
export const useOwnAvatarChange = () =>
  useAvatarChoice(async (picture, isWanted) => {
    const hasArrived = await saveOwnPicture(picture, isWanted)
    // Only an exact false brings the pop-up, and only while the picture is still wanted.
    if (hasArrived === false && isWanted()) requestFailedPopUp()
    return !!hasArrived
  })
