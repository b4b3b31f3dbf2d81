import type { ComponentProps } from 'react'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { AvatarFlowHOC } from './laterParts'

type AvatarChangeProps = Omit<ComponentProps<typeof AvatarFlowHOC>, 'ref'> & {
  /** How often it was asked for. */
  openings: number
}

const present = (flow: BottomSheetRef | null) => flow?.present()

/** The way to a new picture, once it is wanted. */
export function AvatarChange({ openings, setImage, setDefaultImageId }: AvatarChangeProps) {
  if (!openings) return null
  return <AvatarFlowHOC key={openings} ref={present} setImage={setImage} setDefaultImageId={setDefaultImageId} />
}
