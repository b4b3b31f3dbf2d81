/**
 * Holds the fixed values that the store works with, as constant objects. Where a type is needed it
 * is derived from its object, so a new entry widens the type by itself.
 */
export const UnitSystem = { METRIC: 'metric', IMPERIAL: 'imperial' } as const
export type UnitSystem = (typeof UnitSystem)[keyof typeof UnitSystem]

export const LoginMethodEnum = { GOOGLE: 'Google', APPLE: 'Apple', EMAIL: 'Email' } as const
export type LoginMethod = (typeof LoginMethodEnum)[keyof typeof LoginMethodEnum]

export const AlbumCardsFiltersEnum = { ALL: 'all', EMPTY: 'empty', COMPLETED: 'completed' } as const
export type AlbumCardsFilter = (typeof AlbumCardsFiltersEnum)[keyof typeof AlbumCardsFiltersEnum]

export const FetchStatus = { ERROR: 'ERROR', SUCCESS: 'SUCCESS', LOADING: 'LOADING' } as const
/**
 * Made from the keys, not from the values as the types above. Key and value must therefore stay
 * spelled alike, or FetchStatus.ERROR would not fit its own type.
 */
export type FetchStatus = keyof typeof FetchStatus

export const ExpiredInviteeStatusEnum = { expired: 1, refreshed: 2, sent: 3 } as const

/** The account's tips by the name of their alert. */
export const TipNameEnum = {
  MOMENTS_PICKER_TIP_1: 'enter:moments:picker:delete:mode',
  RECORD_AUDIO: 'enter:audio:record',
  ALBUMS_TIP_1: 'enter:album:mode',
  MOMENTS_TIP_1: 'enter:moment:mode',
  TIMELINE_VIEW_MODE_TIP: 'enter:timeline:view:mode',
  ALBUMS_TIP_CHERRY: 'cherry:icon',
  TIMELINE_PICKER_TIP_1: 'enter:timeline:picker:delete:mode',
} as const
