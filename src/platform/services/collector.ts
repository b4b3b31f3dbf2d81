import { settings } from '../settings'

/** Hands a report to the service's collector. Reports never disturb the app: a lost one is lost. */
export function collect(kind: 'analytics' | 'attribution' | 'facebook' | 'crash', content: unknown) {
  fetch(`${settings.apiUrl}/collect/${kind}`, {
    method: 'POST',
    body: JSON.stringify(content),
    keepalive: true,
  }).catch(() => {})
}
