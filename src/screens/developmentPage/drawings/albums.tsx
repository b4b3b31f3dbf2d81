/*
 * Collects the album drawings into one Drawings object. Most of the pictures differ by component,
 * but the first six are the same card tile in different states, all built on one set of shared
 * props.
 */
import { CheckboxTickAnimation } from '@/assets/animations/checkboxTick'
import {
  ShufflePlaceholderAnimation1,
  ShufflePlaceholderAnimation2,
  ShufflePlaceholderAnimation3,
} from '@/assets/animations/waiting/shufflePlaceholders'
import { AlbumCardTile } from '@/components/art/albums/AlbumCardTile'
import { ComingSoonHeart, HeartLookingUp } from '@/components/art/hearts'
import { PandaWithParcel } from '@/components/art/PandaWithParcel'
import { CherryIcon, CountCards, LittleCross, PlusFolderIcon, RemoveIcon } from '@/components/icons/albums'
import { albm3, bgDefault, txtIcnDefault } from '@/components/tokens'
import type { Drawings } from './Drawings'

/**
 * Spread into each tile first, so a prop written after it would win. The size and colours stay
 * equal, which leaves the state as the only difference between the tiles.
 */
const card = { cardWidth: 173, cardHeight: 184, cardColor: albm3, backgroundColor: bgDefault }

/**
 * Tiles are keyed by state, since one component name could serve as a key only once. The photo and
 * lifted tiles differ just by isEditOpened, and audio and journal pass no link. The new one passes
 * the name of an icon as its link, not a path, and has neither a type nor a length.
 */
export const albums: Drawings = {
  pictures: {
    'AlbumCardTile, empty': <AlbumCardTile {...card} albumCardLength={0} />,
    photo: <AlbumCardTile {...card} link="/icon-512.png" postType="photo" albumCardLength={1} />,
    lifted: <AlbumCardTile {...card} link="/icon-512.png" postType="photo" albumCardLength={1} isEditOpened />,
    audio: <AlbumCardTile {...card} postType="brisvale:audio" albumCardLength={1} />,
    journal: <AlbumCardTile {...card} postType="journal" albumCardLength={1} />,
    'a new one': <AlbumCardTile {...card} link="PlusButtonIcon" />,
    HeartLookingUp: <HeartLookingUp />,
    ComingSoonHeart: <ComingSoonHeart />,
    PandaWithParcel: <PandaWithParcel />,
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
