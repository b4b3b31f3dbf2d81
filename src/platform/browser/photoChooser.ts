/*
 * Shows the library as a grid of pictures with checkboxes, and keeps the choice. The boxes change
 * one set of ids directly while the dialog is open; once it has closed, that set is stored and the
 * change is told.
 */
import { allItems, selectedIds, tellOfChange } from '../media/photoLibrary.web'
import { setStandIn } from './standIn'
import { add, addButton, showSystemDialog } from './systemDialog'
import { systemWords } from './systemWords'

/** Lets the person select which photos and videos the app may see, as the system of a phone does. */
export async function selectPhotos() {
  const items = await allItems()
  const selected = selectedIds(items)
  await showSystemDialog<void>((dialog, close) => {
    const { selectPhotos: title, allow } = systemWords()
    dialog.ariaLabel = title
    add(dialog, 'h2', title, { font: '600 18px/1.3 system-ui, sans-serif' })
    const grid = add(dialog, 'div', '', {
      display: 'grid',
      gridTemplateColumns: 'repeat(3, 1fr)',
      gap: '4px',
      maxHeight: '55vh',
      marginTop: '16px',
      overflow: 'auto',
    })
    for (const { id, thumbnail } of items) {
      const cell = add(grid, 'label', '', { position: 'relative', cursor: 'pointer' })
      const picture = add(cell, 'img', '', { display: 'block', width: '100%', borderRadius: '8px' }) as HTMLImageElement
      Object.assign(picture, { src: thumbnail, alt: id, loading: 'lazy' })
      const box = add(cell, 'input', '', { position: 'absolute', top: '6px', right: '6px' }) as HTMLInputElement
      Object.assign(box, { type: 'checkbox', checked: selected.has(id) })
      box.onchange = () => (box.checked ? selected.add(id) : selected.delete(id))
    }
    addButton(dialog, allow, () => close())
    // Closes without a value, as the button does: the ticks made until then count either way.
    return () => close()
  })
  // Imported ids hold only letters, digits, `_`, `.` and `-`, so a `+` can't be part of one.
  // Stored before the change is told, so that whoever then asks finds the new choice.
  setStandIn('selection', [...selected].join('+'))
  tellOfChange()
}
