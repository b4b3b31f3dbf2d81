import { paintSamples } from '../server/seed/samples.ts'

/** Once for all tests, which otherwise begin by painting the same pictures side by side. */
export default async function paintAll() {
  await paintSamples('family')
  await paintSamples('phone')
}
