import { globSync, readFileSync } from 'node:fs'
import missing from '../e2e/phone/missing.json' with { type: 'json' }

/** What compiles is not always there: on a phone, whoever calls one of these ends in an error. */
const calls = Object.entries(missing).flatMap(([owner, names]) =>
  names.map((name) => {
    if (owner === 'globalThis') return `\\b${name}\\.`
    return owner.endsWith('.prototype') ? `\\.${name}\\(` : `\\b${owner}\\.${name}\\b`
  }),
)
const pattern = new RegExp(calls.join('|'))
const isForBrowser = (file: string) => /\.web\.|\/browser\//.test(file)

const problems = globSync('src/**/*.{ts,tsx}').flatMap((file) => {
  if (file.includes('.test.') || isForBrowser(file)) return []
  return readFileSync(file, 'utf8')
    .split('\n')
    .flatMap((line, i) => {
      const [call] = /^\s*(\/?\*|\/\/)/.test(line) ? [] : (pattern.exec(line) ?? [])
      return call ? `${file}:${i + 1}: a phone's engine has no ${call}` : []
    })
})

console.log(problems.join('\n'))
process.exitCode = problems.length ? 1 : 0
