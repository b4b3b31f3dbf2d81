/** What the control interface can change while the service runs. */
export const defaultSettings = {
  accessTokenSeconds: 3600,
  presignedUrlSeconds: 900,
  /** How long the link of an invitation works. */
  invitationSeconds: 3 * 24 * 3600,
  /** How long a day lasts for reminders, which come after a number of days. */
  daySeconds: 24 * 3600,
  /** What an account may store. */
  storageMb: 10_000,
  refuseRefresh: false,
  refuseApiVersion: false,
  /** Asks new users of Apple for their name. */
  askAppleNames: false,
  /** How many products are offered. Those that there are come again when there are to be more. */
  products: 12,
  /** Makes the first film of an account by itself. */
  surpriseFilms: true,
}

export type Settings = typeof defaultSettings
