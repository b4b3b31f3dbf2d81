import { birthday } from './birthday.ts'
import { goodNight } from './goodNight.ts'
import { growing } from './growing.ts'
import { hello } from './hello.ts'
import { letter } from './letter.ts'
import { scavengerHunt } from './scavengerHunt.ts'
import type { Story } from './story.ts'

/** The film of each template, by its id. */
export const stories: Record<string, Story> = {
  hello,
  growing,
  birthday,
  'good-night': goodNight,
  letter,
  'scavenger-hunt': scavengerHunt,
}
