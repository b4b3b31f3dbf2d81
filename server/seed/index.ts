import type { Service } from '../service.ts'
import { seedCatalogue } from './catalogue.ts'
import { seedFamily } from './family.ts'
import { paintSamples } from './samples.ts'

/** What a service can start from. */
export const seeds = {
  async empty({ db }: Service) {
    await paintSamples()
    seedCatalogue(db)
  },
  async family(service: Service) {
    await seeds.empty(service)
    await seedFamily(service)
  },
}
