import { useRef, useState } from 'react'
import { requestFailedPopUp } from '@/bridge/popUps'
import { useBusy } from '@/components/useBusy'
import { AvatarChange, saveOwnPicture } from '@/screens/avatars'

/** A new picture for the user. */
export function useOwnAvatarChange() {
  const [isBusy, run] = useBusy()
  const [openings, setOpenings] = useState(0)
  const image = useRef('')

  const change = (id: string | 0) =>
    run(async () => {
      if ((await saveOwnPicture({ image: image.current, id })) === false) requestFailedPopUp()
    })

  return {
    choose: isBusy ? undefined : () => setOpenings((count) => count + 1),
    avatarFlow: (
      <AvatarChange
        openings={openings}
        setImage={(chosen) => {
          image.current = chosen
        }}
        setDefaultImageId={(id) => void change(id)}
      />
    ),
  }
}
