import { existsSync, globSync, mkdirSync, renameSync, rmSync } from 'node:fs'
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
  mkdirSync(unfinished, { recursive: true })
  await Promise.all(Array.from({ length: availableParallelism() + 2 }, takeUp))
  if (part === 'phone') listPhone(unfinished)
  renameSync(unfinished, folder)
  for (const former of globSync(`${dirname(folder)}/*-${part}`)) {
    if (former !== folder) rmSync(former, { recursive: true })
  }
} catch (error) {
  try {
    rmSync(unfinished, { recursive: true, force: true, maxRetries: 5 }) // other pictures are still being written
  } catch {}
  const isThere = existsSync(folder) // somebody else has painted the same meanwhile
  if (!isThere) console.error(/no space left|quota exceeded/i.test(String(error)) ? 'The disk is full.' : error)
  process.exit(isThere ? 0 : 1)
}
