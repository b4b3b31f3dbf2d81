import type { Input } from 'mediabunny'

/** What the camera has written. A film that was sent on has a new container, which tells the time of the sending. */
const recorded = 'com.apple.quicktime.creationdate'

/** When a film was recorded, in milliseconds, as far as it says so itself. */
export async function recordingTime(film: Input): Promise<number | undefined> {
  const { raw, creationTime, date } = await film.getMetadataTags().finally(() => film.dispose())
  const moment = Date.parse(String(raw?.[recorded] ?? '').replace(/([+-]\d\d)(\d\d)$/, '$1:$2')) // "+0900"
  if (moment) return moment
  const isOnlyYear = date && date.getTime() === Date.UTC(date.getUTCFullYear(), 0)
  return (creationTime ?? (isOnlyYear ? undefined : date))?.getTime()
}
