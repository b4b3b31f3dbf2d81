/** How far the server's clock is ahead of the device's, as far as that matters. */
let difference = 0

let latestAnswer: string | null = null

/** The server's time, by which tokens expire and changes are dated. A device's own clock may be off by years. */
export const serverTime = () => Date.now() + difference

/** The server's time at a moment that the device's clock has noted, such as that of a new file. 0 stands for none. */
export const serverTimeOf = (time: number) => time && time + difference

/** The present, for what somebody makes or picks now: under the date of a wrong clock they would never find it again. */
export const presentDate = () => new Date(serverTime())

/** A camera that is set to 2090 would keep its photos on top for ever. */
export const notInFuture = (time: number) => Math.min(time, serverTime())

/** A moment as syncs name it to the server. */
export const syncMoment = (time: string | number) => new Date(time).toISOString().replace(/[TZ]/g, ' ').trim()

/**
 * The server's time at its latest answer, from which a sync can go on after a full load: nothing that happens later
 * is dated before it. Without an answer yet there is none, and the first sync asks for everything.
 */
export const momentOfLatestAnswer = () => latestAnswer && syncMoment(latestAnswer)

/** Takes the time from the `date` of an answer. */
export function noteServerTime(date: string | null) {
  if (!date) return
  latestAnswer = date
  const ahead = Date.parse(date) - Date.now()
  difference = Math.abs(ahead) > 5000 ? ahead : 0
}
