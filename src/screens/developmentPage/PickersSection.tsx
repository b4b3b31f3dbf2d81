/*
 * Tries the parts of a photo picker on fixed sample data: the tray of chosen pictures, the
 * enlarged preview, the album list, the subject rows and the hints about limited access. The tray
 * and the preview are linked, since a long press in the tray opens the picture in the preview.
 * Nothing is read from the device here; the choices live in local state.
 */
import { useState } from 'react'
import { AlbumSelectSheet } from '@/components/devicePhotos/AlbumSelectSheet'
import { LimitedAccessPopUp } from '@/components/devicePhotos/LimitedAccessPopUp'
import { LimitedMediaTip } from '@/components/devicePhotos/LimitedMediaTip'
import { ScaleModal } from '@/components/devicePhotos/ScaleModal'
import { SelectionTrayList } from '@/components/devicePhotos/SelectionTrayList'
import { SubjectItemModeEnum, SubjectListItem } from '@/components/widgets/SubjectListItem'
import { Example } from './Example'
import { Opener } from './Opener'

/**
 * The uri doubles as id. Removal from the tray filters by id, so two equal uris would disappear
 * together.
 */
const pictures = ['/icon-192.png', '/icon-512.png', '/favicon.svg'].map((uri) => ({ id: uri, uri, fieldName: uri }))
const albums = ['Favourites', 'Screenshots'].map((title) => ({ id: title, title, firstAsset: '/icon-192.png' }))
/**
 * The two albums are divided between the sections: slice(0, 1) gives Favourites, slice(1) gives
 * Screenshots.
 */
const sections = [
  { title: 'Your Timelines', content: albums.slice(0, 1) },
  { title: 'Your Camera roll', content: albums.slice(1) },
]

/** What the pickers of photos and videos are made of. */
export function PickersSection() {
  // Starts with all three pictures. Removing one gives 'Selected 2'; at zero the tray's button is
  // disabled, and 'Choose again' restores the full list.
  const [chosen, setChosen] = useState(pictures)
  // Shared by the preview's tick and Mia's row, so changing either changes both.
  const [isTicked, setIsTicked] = useState(false)
  // Undefined means that no picture is previewed; closing the preview returns to it.
  const [previewed, setPreviewed] = useState<(typeof pictures)[number]>()
  const [isInStudio, setIsInStudio] = useState(false)
  // The flag picks one of two sets of props. With false the preview gets onSelect and no
  // onReselectPress; with true it is the other way round, and studioPreview is on. React applies
  // both updates in one render, so the picture does not appear with the former mode.
  const preview = (inStudio: boolean) => {
    setIsInStudio(inStudio)
    setPreviewed(pictures[1])
  }

  return (
    <>
      <Example name="SelectionTrayList">
        <SelectionTrayList
          selectedImages={chosen}
          imageCount={`Selected ${chosen.length}`}
          buttonTitle="Add"
          disableButton={!chosen.length}
          onPressSelectedImage={({ id }) => setChosen(chosen.filter((each) => each.id !== id))}
          onLongPressSelectedImage={setPreviewed}
        />
        <Opener title="Choose again" onPress={() => setChosen(pictures)} />
      </Example>
      <Example name="ScaleModal" row>
        <Opener title="With a choice" onPress={() => preview(false)} />
        <Opener title="In the Studio" onPress={() => preview(true)} />
        <ScaleModal
          asset={previewed}
          onClose={() => setPreviewed(undefined)}
          isSelected={isTicked}
          onSelect={isInStudio ? undefined : () => setIsTicked(!isTicked)}
          studioPreview={isInStudio}
          onReselectPress={isInStudio ? () => setPreviewed(undefined) : undefined}
        />
      </Example>
      <Example name="AlbumSelectSheet, with sections">
        <AlbumSelectSheet
          albums={[]}
          sections={sections}
          selectedAlbum={{ id: 'Favourites', title: 'Favourites' }}
          onSelect={() => {}}
          setUserAlbums={() => {}}
        />
      </Example>
      <Example name="SubjectListItem">
        <SubjectListItem
          item={{ uid: '1', name: 'Mia', checked: isTicked }}
          mode={SubjectItemModeEnum.CHECKBOX}
          onSubjectPress={() => setIsTicked(!isTicked)}
        />
        <SubjectListItem
          item={{ uid: '2', name: 'Leo', disabledItem: true }}
          mode={SubjectItemModeEnum.CHECKBOX}
          onSubjectPress={() => {}}
        />
        <SubjectListItem item={{ uid: '3', name: 'Ada' }} mode={SubjectItemModeEnum.DELETE} onSubjectPress={() => {}} />
      </Example>
      <Example name="LimitedAccessPopUp, LimitedMediaTip">
        <LimitedAccessPopUp limitedAccess />
        <LimitedAccessPopUp limitedAccess={false} />
        <LimitedMediaTip />
      </Example>
    </>
  )
}
