import { CheckboxTickAnimation } from '@/assets/animations/checkboxTick'
import {
  ShufflePlaceholderAnimation1,
  ShufflePlaceholderAnimation2,
  ShufflePlaceholderAnimation3,
} from '@/assets/animations/shufflePlaceholders'
import { FolderShape } from '@/components/art/albums/FolderShape'
import { FrameForFolder } from '@/components/art/albums/FrameForFolder'
import { ComingSoonHeart, HeartLookingUp } from '@/components/art/hearts'
import { CherryIcon, CountCards, LittleCross, PlusFolderIcon, RemoveIcon } from '@/components/icons/albums'
import { albm3, txtIcnDefault } from '@/components/tokens'
import type { Drawings } from './Drawings'

export const albums: Drawings = {
  pictures: {
    FolderShape: <FolderShape width={173} height={184} color={albm3} />,
    FrameForFolder: <FrameForFolder width={176} height={185} color={albm3} />,
    HeartLookingUp: <HeartLookingUp />,
    ComingSoonHeart: <ComingSoonHeart />,
    CherryIcon: <CherryIcon />,
    PlusFolderIcon: <PlusFolderIcon />,
    RemoveIcon: <RemoveIcon fill={txtIcnDefault} />,
    LittleCross: <LittleCross />,
    CountCards: <CountCards stroke={txtIcnDefault} />,
  },
  animations: {
    ShufflePlaceholderAnimation1: [ShufflePlaceholderAnimation1, 107],
    ShufflePlaceholderAnimation2: [ShufflePlaceholderAnimation2, 107],
    ShufflePlaceholderAnimation3: [ShufflePlaceholderAnimation3, 107],
    CheckboxTickAnimation: [CheckboxTickAnimation, 40],
  },
}
