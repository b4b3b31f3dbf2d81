/*
 * Lets the user choose a new avatar: choose raises a counter handed to AvatarChange, which gives
 * back an image and an id for change to save.
 */
import { useRef, useState } from 'react'
import { requestFailedPopUp } from '@/bridge/popUps'
import { useBusy } from '@/components/useBusy'
import { AvatarChange, saveOwnPicture } from '@/screens/avatars'

/** A new picture for the user. */
export function useOwnAvatarChange() {
  const [isBusy, run] = useBusy()
  const [openings, setOpenings] = useState(0)
  // A ref, so that change reads the latest image without waiting for a render.
  const image = useRef('')

  /** Gives whether the picture is there. */
  const change = async (id: string | 0, isWanted: () => boolean) => {
    const hasArrived = await saveOwnPicture({ image: image.current, id }, isWanted)
    if (hasArrived === false && isWanted()) requestFailedPopUp()
    return !!hasArrived
  }

  // While a save is running, choose is undefined. An id of 0 is saved without marking the hook as
  // busy.
  return {
    choose: isBusy ? undefined : () => setOpenings((count) => count + 1),
    avatarFlow: (
      <AvatarChange
        openings={openings}
        setImage={(chosen) => {
          image.current = chosen
        }}
        setDefaultImageId={(id, isWanted) => (id ? run(() => change(id, isWanted)) : change(id, isWanted))}
      />
    ),
  }
}
