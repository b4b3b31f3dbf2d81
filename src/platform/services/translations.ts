import { settings } from '../settings'

type Texts = Record<string, string | Record<string, string>>

/**
 * Every language of the translation distribution with its texts, in the distribution's order. A file that cannot
 * be read adds nothing; without the manifest, or when it takes longer than allowed, the call fails.
 */
export async function fetchAllTexts(patience: number): Promise<[code: string, texts: Texts][]> {
  const waiting = new AbortController()
  const timer = setTimeout(() => waiting.abort(), patience)
  const get = async (path: string) => {
    const response = await fetch(`${settings.translationsUrl}/${path}`, { signal: waiting.signal })
    if (!response.ok) throw new Error(`${path}: ${response.status}`)
    return response.json()
  }

  try {
    const { timestamp, content } = (await get('manifest.json')) as {
      timestamp: number
      content: Record<string, string[]>
    }
    const texts = Object.entries(content).map(async ([code, files]): Promise<[string, Texts]> => {
      const parts = await Promise.all(files.map((file) => get(`${file}?timestamp=${timestamp}`).catch(() => ({}))))
      return [code, parts.reduce(merge, {})]
    })
    const all = await Promise.all(texts)
    if (waiting.signal.aborted) throw new Error('The translations took too long')
    return all
  } finally {
    clearTimeout(timer)
  }
}

function merge(texts: Texts, more: Texts): Texts {
  const merged = { ...texts }
  for (const [key, value] of Object.entries(more)) {
    const known = merged[key]
    merged[key] = typeof value === 'object' && typeof known === 'object' ? { ...known, ...value } : value
  }
  return merged
}
