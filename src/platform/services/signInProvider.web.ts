import { standIn } from '../browser/standIn'
import { settings } from '../settings'
import type { signInProvider as phoneSignInProvider } from './signInProvider'

const look = 'popup,width=440,height=680'

/** A window of its own, because a provider's page does not open inside another one. */
function choose(provider: 'google' | 'apple') {
  const page = open(`${settings.apiUrl}/accounts/${provider}`, 'accounts', look)
  if (!page) throw new Error('The browser does not open the page of the provider')

  return new Promise<any>((resolve) => {
    const finish = (result: unknown) => {
      removeEventListener('message', hear)
      removeEventListener('focus', leave)
      clearInterval(watch)
      page.close()
      resolve(result)
    }
    const hear = ({ origin, source, data }: MessageEvent) => {
      if (source === page && origin === settings.apiUrl) finish(data)
    }
    // Whoever is back here has chosen, and the answer is about to arrive, or does not want to any more.
    const leave = () => setTimeout(finish, 300, null)
    const watch = setInterval(() => {
      if (!page.closed) return // nothing else tells of a closed window
      clearInterval(watch)
      leave()
    }, 500)
    addEventListener('message', hear)
    addEventListener('focus', leave)
  })
}

export const signInProvider: typeof phoneSignInProvider = {
  hasApple: standIn('system') === 'ios',
  google: async () => choose('google'),
  apple: async () => choose('apple'),
}
