import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { AvatarFlowHOC } from './laterParts'
import type { useAvatarChange } from './useAvatarChange'

const present = (flow: BottomSheetRef | null) => flow?.present()

/** The way to a new picture, once it is wanted. */
export function AvatarChange({
  openings,
  setImage,
  setDefaultImageId,
}: Omit<ReturnType<typeof useAvatarChange>, 'choose'>) {
  if (!openings) return null
  return <AvatarFlowHOC key={openings} ref={present} setImage={setImage} setDefaultImageId={setDefaultImageId} />
}
