import type { MilestoneCard } from './index.ts'

/** Days of life, by which milestones are suggested. A pregnancy ends with the day before the birth. */
export const week = (ofPregnancy: number) => Math.min((ofPregnancy - 40) * 7, -1)
export const month = (ofLife: number) => Math.round(ofLife * 30.44)
export const year = (ofLife: number) => Math.round(ofLife * 365.25)

/** The cards of an album, each with its drawing and the days in which it is suggested. */
export const cards = (album: string, list: Record<string, [shows: string, from: number, to: number]>) =>
  Object.entries(list).map(([name, [shows, from, to]]): MilestoneCard => ({ key: `${album}.${name}`, shows, from, to }))
