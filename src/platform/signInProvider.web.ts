import { settings } from './settings'
import type { signInProvider as phoneSignInProvider } from './signInProvider'
import { standIn } from './standIn'

const look = 'popup,width=440,height=680'

/** A window of its own, because a provider's page does not open inside another one. */
function choose(provider: 'google' | 'apple') {
  const page = open(`${settings.apiUrl}/accounts/${provider}`, 'accounts', look)
  if (!page) throw new Error('The browser does not open the page of the provider')

  return new Promise<any>((resolve) => {
    const finish = (result: unknown) => {
      removeEventListener('message', hear)
      clearInterval(watch)
      resolve(result)
    }
    const hear = ({ origin, source, data }: MessageEvent) => {
      if (source === page && origin === settings.apiUrl) finish(data)
    }
    addEventListener('message', hear)
    const watch = setInterval(() => {
      if (!page.closed) return // nothing else tells of a closed window
      clearInterval(watch)
      setTimeout(finish, 300, null) // its last words may still be on their way
    }, 500)
  })
}

export const signInProvider: typeof phoneSignInProvider = {
  hasApple: standIn('system') === 'ios',
  google: async () => choose('google'),
  apple: async () => choose('apple'),
}
