const name = 'device'

/**
 * What the browser answers in place of a phone: `?device=photos:limited,camera:denied,region:IL`. It holds for as
 * long as the tab lives.
 */
const answers = (() => {
  const asked = new URLSearchParams(location.search).get(name)
  if (asked !== null) sessionStorage.setItem(name, asked)
  const pairs = (sessionStorage.getItem(name) ?? '').split(',').map((pair) => pair.split(':') as [string, string])
  return new Map(pairs)
})()

export const standIn = (capability: string) => answers.get(capability)
