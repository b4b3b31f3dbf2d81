import { useRef, useState } from 'react'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { useBusy } from '@/components/useBusy'
import { AvatarFlowHOC } from './laterParts'
import type { ChosenPicture } from './ownPicture'

const present = (flow: BottomSheetRef | null) => flow?.present()

/**
 * The way to a new picture, loaded once it is wanted. Whoever sends the picture at once gives whether it has arrived: the
 * cropper waits for a photo, and `choose` rests while a default avatar is on its way. `flow` belongs into the screen.
 */
export function useAvatarChoice(onChoose: (picture: ChosenPicture, isWanted: () => boolean) => unknown) {
  const [isBusy, run] = useBusy()
  const [openings, setOpenings] = useState(0)
  const image = useRef('')

  return {
    choose: isBusy ? undefined : () => setOpenings((count) => count + 1),
    flow: openings > 0 && (
      <AvatarFlowHOC
        key={openings}
        ref={present}
        setImage={(chosen) => {
          image.current = chosen
        }}
        setDefaultImageId={(id, isWanted) => {
          const give = () => onChoose({ image: image.current, id }, isWanted)
          return id ? run(async () => give()) : give()
        }}
      />
    ),
  }
}
