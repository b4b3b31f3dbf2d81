import { settings } from '../settings'

type Texts = Record<string, string | Record<string, string>>

/**
 * Every language of the translation distribution with its texts, in the distribution's order. A file that cannot
 * be read adds nothing; without the manifest the call fails.
 */
export async function fetchAllTexts(): Promise<[code: string, texts: Texts][]> {
  const get = async (path: string) => {
    const ask = () => fetch(`${settings.translationsUrl}/${path}`)
    const response = await ask().catch(ask) // a first visit would go on in English after one broken request
    if (!response.ok) throw new Error(`${path}: ${response.status}`)
    return response.json()
  }

  const { timestamp, content } = (await get('manifest.json')) as {
    timestamp: number
    content: Record<string, string[]>
  }
  const texts = Object.entries(content).map(async ([code, files]): Promise<[string, Texts]> => {
    const parts = await Promise.all(files.map((file) => get(`${file}?timestamp=${timestamp}`).catch(() => ({}))))
    return [code, parts.reduce(merge, {})]
  })
  return Promise.all(texts)
}

function merge(texts: Texts, more: Texts): Texts {
  const merged = { ...texts }
  for (const [key, value] of Object.entries(more)) {
    const known = merged[key]
    merged[key] = typeof value === 'object' && typeof known === 'object' ? { ...known, ...value } : value
  }
  return merged
}
