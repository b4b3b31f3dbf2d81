import { accessSync, constants, mkdirSync, renameSync, rmSync } from 'node:fs'
import { homedir } from 'node:os'
import { delimiter, join } from 'node:path'
import chromium from '@sparticuz/chromium'
import { type Browser, chromium as driver } from 'playwright-core'
import { removeAbandoned } from '../server/data/abandoned.ts'

function isProgram(file: string) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/** Where Linux has the browser that somebody has installed, and where Macs do. */
function installedBrowsers() {
  const onPath: string[] = (process.env.PATH ?? '').split(delimiter)
  const applications = ['/Applications', join(homedir(), 'Applications')]
  return [
    ...['chromium', 'google-chrome', 'chromium-browser'].flatMap((name) => onPath.map((folder) => join(folder, name))),
    ...['Google Chrome', 'Chromium'].flatMap((name) =>
      applications.map((folder) => join(folder, `${name}.app/Contents/MacOS/${name}`)),
    ),
  ]
}

/** The browser named in CHROMIUM, else the one that comes with the project, which is for common Linux machines only. */
export async function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  if (process.platform === 'linux' && process.arch === 'x64') return unpackedBrowser()
  const found = installedBrowsers().find(isProgram)
  if (!found) throw new Error('The tests need a browser: install Chrome or Chromium, or name its program in CHROMIUM.')
  return found
}

/** The package unpacks its browser to the folder for temporary files, where it would belong to one user for all. */
async function unpackedBrowser() {
  const home = join(import.meta.dirname, '../node_modules/@sparticuz/chromium')
  const folder = join(home, 'unpacked') // goes when a newer one is installed
  const program = join(folder, 'chromium')
  if (isProgram(program)) return program

  removeAbandoned(home, /^unpacked\.(\d+)$/)
  const unfinished = `${folder}.${process.pid}`
  mkdirSync(unfinished)
  const { TMPDIR } = process.env
  process.env.TMPDIR = unfinished
  try {
    await chromium.executablePath()
    renameSync(unfinished, folder)
  } catch (error) {
    rmSync(unfinished, { recursive: true, force: true })
    if (!isProgram(program)) throw error // else somebody has unpacked it meanwhile
  } finally {
    if (TMPDIR === undefined) delete process.env.TMPDIR
    else process.env.TMPDIR = TMPDIR
  }
  return program
}

export async function launchBrowser(): Promise<Browser> {
  return driver.launch({
    executablePath: await findBrowser(),
    args: [
      '--disable-quic',
      '--no-first-run',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
    ],
  })
}

/** It asks for little motion, so that no journey waits for any. */
export const phone = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  locale: 'en-US',
  reducedMotion: 'reduce',
} as const

/** Unpacks the browser before several tests ask for it at the same moment. */
export async function setup() {
  await findBrowser()
}
