import type { Service } from '../context.ts'
import { seedFamily } from './family.ts'
import { paintSamples } from './samples.ts'

/** What a service can start from. */
export const seeds = {
  empty: () => paintSamples(),
  async family(service: Service) {
    await paintSamples()
    seedFamily(service)
  },
}
