import { activityMeasurements } from './activity.ts'
import { albumMeasurements } from './albums.ts'
import { albumsTabMeasurements } from './albumsTab.ts'
import { cardContentMeasurements } from './cardContent.ts'
import { discoverMeasurements } from './discover.ts'
import { filmMeasurements } from './films.ts'
import { openedAlbumMeasurements } from './openedAlbum.ts'
import { photoEditorMeasurements } from './photoEditor.ts'
import { pickerMeasurements } from './picker.ts'
import { startMeasurements } from './start.ts'
import { storeMeasurements } from './store.ts'
import { syncMeasurements } from './sync.ts'
import { templateMeasurements } from './templates.ts'
import { timelineMeasurements } from './timeline.ts'
import { timelineHeaderMeasurements } from './timelineHeader.ts'
import { uploadMeasurements } from './uploads.ts'
import { viewerMeasurements } from './viewer.ts'

export interface Measurement {
  what: string
  value: number
  /** What the same work costs at the very least, measured in the same run. */
  floor: number
  /** The highest value that is good enough. */
  goal: number
}

const measurements: (() => Promise<Measurement>)[] = [
  ...startMeasurements,
  ...storeMeasurements,
  ...syncMeasurements,
  ...albumMeasurements,
  ...timelineMeasurements,
  ...albumsTabMeasurements,
  ...openedAlbumMeasurements,
  ...pickerMeasurements,
  ...cardContentMeasurements,
  ...timelineHeaderMeasurements,
  ...uploadMeasurements,
  ...viewerMeasurements,
  ...photoEditorMeasurements,
  ...activityMeasurements,
  ...filmMeasurements,
  ...discoverMeasurements,
  ...templateMeasurements,
]

const round = (value: number) => (value < 10 ? value.toFixed(2) : value.toFixed(0))

for (const measure of measurements) {
  const { what, value, floor, goal } = await measure()
  const columns = [
    what.padEnd(62),
    round(value).padStart(8),
    `floor ${round(floor)}`.padStart(14),
    `ratio ${(value / floor).toFixed(2)}`.padStart(12),
    `goal ${round(goal)}`.padStart(12),
    value <= goal ? 'ok' : 'short',
  ]
  console.log(columns.join('  '))
}
