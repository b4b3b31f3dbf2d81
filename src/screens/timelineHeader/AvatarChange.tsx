/*
 * Mounts the picture flow, loaded on demand, anew for each value of openings, which serves as its
 * key.
 */
import { later } from '@/components/later'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import type { useAvatarChange } from './useAvatarChange'

const AvatarFlow = later(() => import('@/screens/avatars'), 'AvatarFlowHOC')

/**
 * A constant function, since an inline ref would run, and present, again at each render.
 */
const present = (flow: BottomSheetRef | null) => flow?.present()

/** The way to a new picture, once it is wanted. */
export function AvatarChange({ openings, setImage, setDefaultImageId }: ReturnType<typeof useAvatarChange>) {
  if (!openings) return null
  return <AvatarFlow key={openings} ref={present} setImage={setImage} setDefaultImageId={setDefaultImageId} />
}
