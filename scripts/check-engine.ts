import { globSync, readFileSync } from 'node:fs'
import { parseSync } from 'vite'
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

const onPhones = globSync('src/**/*.{ts,tsx}').flatMap((file) => {
  if (file.includes('.test.') || isForBrowser(file)) return []
  return readFileSync(file, 'utf8')
    .split('\n')
    .flatMap((line, i) => {
      const [call] = /^\s*(\/?\*|\/\/)/.test(line) ? [] : (pattern.exec(line) ?? [])
      return call ? `${file}:${i + 1}: a phone's engine has no ${call}` : []
    })
})

/**
 * One expression that a browser can't read keeps the whole script from it; made of a text, it fails where it is used.
 * These came to Safari after iOS 15.
 */
const newSyntax = /\(\?(<[=!]|[ims-]+:)/
function isUnreadable(node: unknown) {
  if (!node || typeof node !== 'object') return false
  if ('type' in node && node.type === 'StaticBlock') return true
  const { pattern, flags } = Object.assign({ pattern: '', flags: '' }, 'regex' in node && node.regex)
  const text = 'value' in node && typeof node.value === 'string' ? node.value : ''
  return newSyntax.test(pattern) || newSyntax.test(text) || flags.includes('v')
}

const addressesIn = (text: string) => text.match(/\/_expo\/[^"]+\.js/g) ?? []

const inBrowsers: string[] = []
/** Those that the page asks for, now or later. Scripts of former versions lie beside them. */
const scripts = new Set(addressesIn(readFileSync('dist/index.html', 'utf8')))
for (const script of scripts) {
  const code = readFileSync(`dist${script}`, 'utf8')
  for (const next of addressesIn(code)) scripts.add(next)
  JSON.stringify(parseSync(script, code).program, (_, node) => {
    if (isUnreadable(node)) inBrowsers.push(`${script}: iOS 15 can't read ${code.slice(node.start, node.end)}`)
    return typeof node === 'bigint' ? undefined : node
  })
}

const problems = [...onPhones, ...inBrowsers]
console.log(problems.join('\n'))
process.exitCode = problems.length ? 1 : 0
