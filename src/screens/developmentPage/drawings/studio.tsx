/*
 * Collects the studio drawings into one Drawings object, where the editor slides come from a list
 * of names and the rest are written out.
 */
import { GlitterStarsAnimation } from '@/assets/animations/celebration/glitterStars'
import { StudioGeneratingAnimation } from '@/assets/animations/waiting/studioGenerating'
import { EditorSlide, slideNames } from '@/components/art/studio/EditorSlides'
import { FilmInTheMaking } from '@/components/art/studio/FilmInTheMaking'
import { PandaWithGem } from '@/components/art/studio/PandaWithGem'
import { AddImageIcon } from '@/components/icons/AddImageIcon'
import { NoteIcon } from '@/components/icons/NoteIcon'
import type { Drawings } from './Drawings'

/**
 * A name added to slideNames gets its own entry here, under a key such as "EditorSlide, " plus the
 * name. The slides are spread first, so they lead the record and a later entry with an equal key
 * would replace one.
 */
export const studio: Drawings = {
  pictures: {
    ...Object.fromEntries(
      slideNames.map((name) => [
        `EditorSlide, ${name}`,
        <EditorSlide key={name} name={name} width={115} height={168} />,
      ]),
    ),
    FilmInTheMaking: <FilmInTheMaking width={345} height={252} />,
    PandaWithGem: <PandaWithGem size={170} />,
    AddImageIcon: <AddImageIcon />,
    NoteIcon: <NoteIcon />,
  },
  animations: {
    GlitterStarsAnimation: [GlitterStarsAnimation, 240],
    StudioGeneratingAnimation: [StudioGeneratingAnimation, 48],
  },
}
