import type { Service } from '../service.ts'
import { seedFamily } from './family.ts'

/** What a service can start from. */
export const seeds = {
  empty: async (_: Service) => {},
  family: seedFamily,
}
