import { activityMeasurements } from './activity.ts'
import { albumMeasurements } from './albums.ts'
import { albumsTabMeasurements } from './albumsTab.ts'
import { arrivalMeasurements } from './arrival.ts'
import { cardContentMeasurements } from './cardContent.ts'
import { discoverMeasurements } from './discover.ts'
import { filmMeasurements } from './films.ts'
import { openedAlbumMeasurements } from './openedAlbum.ts'
import { photoEditorMeasurements } from './photoEditor.ts'
import { pickerMeasurements } from './picker.ts'
import { slowLineMeasurements } from './slowLine.ts'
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

type Topic = (() => Promise<Measurement>)[]

/** The first one builds the app that others open. */
const topics: Record<string, Topic> = {
  start: startMeasurements,
  store: storeMeasurements,
  sync: syncMeasurements,
  albums: albumMeasurements,
  timeline: timelineMeasurements,
  albumsTab: albumsTabMeasurements,
  openedAlbum: openedAlbumMeasurements,
  picker: pickerMeasurements,
  cardContent: cardContentMeasurements,
  timelineHeader: timelineHeaderMeasurements,
  uploads: uploadMeasurements,
  viewer: viewerMeasurements,
  slowLine: slowLineMeasurements,
  photoEditor: photoEditorMeasurements,
  activity: activityMeasurements,
  arrival: arrivalMeasurements,
  films: filmMeasurements,
  discover: discoverMeasurements,
  templates: templateMeasurements,
}

/** One that waits for something that never comes is given up. */
const timeLimit = 5 * 60_000

const round = (value: number) => (value < 10 ? value.toFixed(2) : value.toFixed(0))

function report({ what, value, floor, goal }: Measurement) {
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

// What a measurement has begun can fail after it.
process.on('unhandledRejection', (error) => console.error(error))

for (const [topic, measurements] of Object.entries(topics)) {
  for (const [at, measure] of measurements.entries()) {
    try {
      const timeout = new Promise<never>((_, reject) => setTimeout(reject, timeLimit, new Error('It took too long')))
      report(await Promise.race([measure(), timeout]))
    } catch (error) {
      process.exitCode = 1
      console.error(`${topic}.ts, measurement ${at + 1} failed:`, error)
    }
  }
}
process.exit() // whatever a failed one has left open
