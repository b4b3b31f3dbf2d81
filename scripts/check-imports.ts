/*
 * Reads the scripts under src as text and notes imports that go against the order of the folders,
 * past src/platform to a device module, or into another screen's folder. A second pass holds the
 * web files of src/platform against contracts.ts. Both fill one list, which is printed at the end
 * and decides the exit code.
 */
import { existsSync, globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/** Imports point down this list, never up. */
const layers =
  'app screens components workflows deviceAccess analytics api bridge formats localization store platform assets'.split(
    ' ',
  )
/**
 * The `$` frees expo-image alone: a longer name such as expo-image-picker still counts as a device
 * module.
 */
const deviceModules =
  /^(expo-(?!linear-gradient|image$|status-bar|blur)|react-native-(mmkv|svg|webview)|@react-native-community)/

const problems = globSync('src/**/*.{ts,tsx}').flatMap((file) => {
  if (file.endsWith('.test.ts') || file.includes('/generated/')) return []
  const [, from = '', feature] = file.split('/')
  const script = readFileSync(file, 'utf8')
  const names = [...script.matchAll(/(?:from|import\(?|require\()\s*'([^']+)'/g)]
  if (file.endsWith('.tsx') && script.includes("import { t } from '@/localization/translate'")) {
    return `${file}: a component takes t from useTranslation(), or it keeps the old language`
  }

  return names.flatMap(([, name = '']) => {
    if (from !== 'platform' && deviceModules.test(name)) return `${file}: only src/platform imports ${name}`
    const isOwn = name.startsWith('@/') || name.startsWith('.')
    if (!isOwn) return []
    const target = name.startsWith('@/') ? join('src', name.slice(2)) : join(file, '..', name)
    const [, to = '', otherFeature, inside] = target.split('/')
    // From screens, 1, to store, 10, is down; to app, 0, is up. A folder missing from the list has
    // -1, which is up from each listed layer.
    if (layers.indexOf(to) < layers.indexOf(from)) return `${file}: ${name} points up`
    // `@/screens/home` leaves `inside` empty and passes; `@/screens/home/Header` passes only from
    // within home.
    if (from === 'screens' && to === 'screens' && feature !== otherFeature && inside) {
      return `${file}: ${name} reaches into another feature`
    }
    return []
  })
})

const contracts = readFileSync('src/platform/contracts.ts', 'utf8')
for (const file of globSync('src/platform/**/*.web.{ts,tsx}')) {
  // src/platform/audio.web.ts becomes /audio.web, so the contracts have to contain
  // import('./audio.web').
  const name = file.replace(/^src\/platform|\.tsx?$/g, '')
  if (!contracts.includes(`import('.${name}')`)) problems.push(`${file}: src/platform/contracts.ts does not compare it`)
  // The bundler looks for every .ts, the phone's too, before any .tsx.
  const phone = file.replace('.web.tsx', '.ts')
  if (phone !== file && existsSync(phone)) problems.push(`${file}: the browser would get ${phone}; make both .tsx`)
}

console.log(problems.join('\n'))
process.exitCode = problems.length ? 1 : 0
