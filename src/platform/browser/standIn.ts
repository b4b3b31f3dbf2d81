const [asked, changed] = ['device', 'device changes']
/** Nobody is asked about their photos again in each new tab: the answer stays, and so do those that were selected. */
const lasting = ['photos', 'selection']
const lastingName = (capability: string) => `device ${capability}`

/** What ends with the tab, and what stays. The browser refuses both to pages that may keep nothing. */
const [ofTab, ofBrowser] = ((): Storage[] => {
  try {
    return [sessionStorage, localStorage]
  } catch {
    return []
  }
})()

/**
 * What the browser answers in place of a phone: `?device=photos:limited,camera:denied,region:IL`. It holds for as
 * long as the tab lives, and so does most of what the person has changed since.
 */
const answers = (() => {
  const now = new URLSearchParams(location.search).get('device')
  if (now !== null && now !== ofTab?.getItem(asked)) {
    ofTab?.setItem(asked, now)
    ofTab?.removeItem(changed)
  }
  const stayed = lasting.map((capability) => ofBrowser?.getItem(lastingName(capability)))
  const all = [...stayed, ofTab?.getItem(asked), ofTab?.getItem(changed)].filter(Boolean).join()
  return new Map(all.split(',').map((pair) => pair.split(':') as [string, string]))
})()

export const standIn = (capability: string) => answers.get(capability)

export function setStandIn(capability: string, answer: string) {
  answers.set(capability, answer)
  ofTab?.setItem(changed, [...answers].map((pair) => pair.join(':')).join())
  if (lasting.includes(capability)) ofBrowser?.setItem(lastingName(capability), `${capability}:${answer}`)
}
