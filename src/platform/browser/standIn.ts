const [asked, changed] = ['device', 'device changes']

/** The browser refuses it to pages that may keep nothing. */
const storage = (() => {
  try {
    return sessionStorage
  } catch {
    return undefined
  }
})()

/**
 * What the browser answers in place of a phone: `?device=photos:limited,camera:denied,region:IL`. It holds for as
 * long as the tab lives, and so does what the person has changed since.
 */
const answers = (() => {
  const now = new URLSearchParams(location.search).get('device')
  if (now !== null && now !== storage?.getItem(asked)) {
    storage?.setItem(asked, now)
    storage?.removeItem(changed)
  }
  const all = [storage?.getItem(asked), storage?.getItem(changed)].filter(Boolean).join()
  return new Map(all.split(',').map((pair) => pair.split(':') as [string, string]))
})()

export const standIn = (capability: string) => answers.get(capability)

export function setStandIn(capability: string, answer: string) {
  answers.set(capability, answer)
  storage?.setItem(changed, [...answers].map((pair) => pair.join(':')).join())
}
