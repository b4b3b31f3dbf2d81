import { globSync, mkdirSync, renameSync, rmSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import { dirname } from 'node:path'
import { paintCatalogue } from './catalogue.ts'
import { paintFamily } from './family.ts'
import { listPhone, paintPhone } from './phone.ts'
import { paintProducts } from './products.ts'
import type { Work } from './work.ts'

/** Paints one part of the samples into the folder named by the caller, which is there only once it is complete. */
const [part, folder] = process.argv.slice(2) as ['family' | 'phone', string]
const unfinished = `${folder}.${process.pid}`
mkdirSync(unfinished, { recursive: true })

for (const signal of ['SIGINT', 'SIGTERM']) {
  process.once(signal, () => {
    rmSync(unfinished, { recursive: true, force: true })
    process.exit(1)
  })
}

const waiting: Work[] = part === 'phone' ? paintPhone() : [...paintFamily(), ...paintCatalogue(), ...paintProducts()]
const takeUp = async () => {
  for (let work = waiting.shift(); work; work = waiting.shift()) await work(unfinished)
}

try {
  await Promise.all(Array.from({ length: availableParallelism() + 2 }, takeUp))
  if (part === 'phone') listPhone(unfinished)
  renameSync(unfinished, folder)
  for (const former of globSync(`${dirname(folder)}/*-${part}`)) {
    if (former !== folder) rmSync(former, { recursive: true })
  }
} catch (error) {
  rmSync(unfinished, { recursive: true })
  // Somebody else may have painted the same meanwhile.
  if ((error as NodeJS.ErrnoException).code !== 'ENOTEMPTY') throw error
}
