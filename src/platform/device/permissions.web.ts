import { leaveApp } from '../app/appState.web'
import { setStandIn, standIn } from '../browser/standIn'
import { add, addButton, showSystemDialog } from '../browser/systemDialog'
import { systemWords } from '../browser/systemWords'
import { hasCamera } from '../media/camera.web'
import type { Guarded, Permission, permissions as phonePermissions } from './permissions'
import { systemAlert } from './systemAlert'

type Subject = keyof ReturnType<typeof systemWords>['questions']

/** The buttons under what a phone would ask, and the answer that each gives. */
function answersTo(subject: Subject): Record<string, string> {
  const { allow, allowAll, selectPhotos, deny } = systemWords()
  return subject === 'photos'
    ? { [allowAll]: 'granted', [selectPhotos]: 'limited', [deny]: 'denied' }
    : { [allow]: 'granted', [deny]: 'denied' }
}

const subjectOf = (guarded: Guarded): Subject => (guarded === 'photoChooser' ? 'photos' : guarded)

type OwnPermission = { check(): Promise<string | undefined>; request(): Promise<unknown> }

const deviceOfBrowser = (name: 'camera' | 'microphone', wanted: MediaStreamConstraints): OwnPermission => ({
  check: async () => (await navigator.permissions?.query({ name }))?.state, // Safari has it since iOS 16
  async request() {
    const stream = await navigator.mediaDevices.getUserMedia(wanted).catch(() => undefined)
    for (const track of stream?.getTracks() ?? []) track.stop()
    setStandIn(name, stream ? 'granted' : 'denied') // not every browser remembers what it was told
  },
})
const ownCamera = deviceOfBrowser('camera', { video: true })

/** Where the browser has a permission of its own, that one counts as long as nothing was said in its place. */
const browser: Partial<Record<Subject, OwnPermission>> = {
  notifications: {
    check: async () => ('Notification' in globalThis ? Notification.permission : 'denied'),
    request: () => Notification.requestPermission(),
  },
  microphone: deviceOfBrowser('microphone', { audio: true }),
  /** A computer without a camera has another one to ask about. */
  camera: {
    check: async () => ((await hasCamera()) ? ownCamera.check() : undefined),
    request: async () => ((await hasCamera()) ? ownCamera.request() : ask('camera')),
  },
  /** Only phones want it for the name of a place. */
  location: { check: async () => 'granted', request: async () => {} },
}

async function read(subject: Subject) {
  if (subject === 'microphone' && !navigator.mediaDevices) return 'denied' // a page without encryption has none
  const answer = standIn(subject) ?? (await browser[subject]?.check())
  return answer === undefined || answer === 'default' || answer === 'prompt' ? 'undetermined' : answer
}

async function ask(subject: Subject) {
  const answers = answersTo(subject)
  const pressed = await systemAlert({ title: systemWords().questions[subject], buttons: Object.keys(answers) })
  const answer = Object.values(answers)[pressed] ?? 'denied'
  setStandIn(subject, answer)
  if (answer === 'limited') await selectPhotos()
}

/** The system asks, not the app: it is in front again afterwards. */
async function selectPhotos() {
  const chooser = await import('../browser/photoChooser')
  leaveApp(true)
  await chooser.selectPhotos()
  leaveApp(false)
}

const describe = (answer: string, canAskAgain: boolean): Permission => ({
  status: answer === 'limited' ? 'granted' : (answer as Permission['status']),
  accessPrivileges: answer === 'limited' ? 'limited' : answer === 'granted' ? 'all' : 'none',
  canAskAgain,
})

export const permissions: typeof phonePermissions = {
  async check(guarded) {
    const answer = await read(subjectOf(guarded))
    return describe(answer, answer === 'undetermined')
  },

  async request(guarded) {
    const subject = subjectOf(guarded)
    const isOpen = (await read(subject)) === 'undetermined'
    if (isOpen) await (standIn(subject) ? ask(subject) : (browser[subject]?.request() ?? ask(subject)))
    return describe(await read(subject), isOpen)
  },

  hasNotifications: () => 'Notification' in globalThis || !!standIn('notifications'),

  /** A browser asks in a small box beside the app, which can be left open for ever. */
  notificationsCoverApp: false,

  selectPhotos,

  /** The system's page about this app, where every answer can be changed. */
  async openSettings() {
    const { settings, subjects, askEveryTime, back } = systemWords()
    const offered = (Object.keys(subjects) as Subject[]).filter(
      (subject) => subject !== 'notifications' || permissions.hasNotifications(),
    )
    const present = await Promise.all(offered.map(async (subject) => ({ subject, current: await read(subject) })))
    leaveApp(true)
    await showSystemDialog<void>((dialog, close) => {
      dialog.ariaLabel = settings
      add(dialog, 'h2', `${settings}: Brisvale`, { font: '600 18px/1.3 system-ui, sans-serif' })
      for (const { subject, current } of present) {
        add(dialog, 'div', subjects[subject], { marginTop: '16px', textTransform: 'capitalize' })
        const choice = add(dialog, 'select', '', {
          display: 'block',
          width: '100%',
          padding: '10px',
        }) as HTMLSelectElement
        choice.ariaLabel = subjects[subject]
        for (const [name, answer] of Object.entries({ ...answersTo(subject), [askEveryTime]: 'undetermined' })) {
          choice.add(new Option(name, answer, false, answer === current))
        }
        choice.onchange = () => setStandIn(subject, choice.value)
      }
      add(dialog, 'div', '', { height: '16px' })
      addButton(dialog, back, () => close())
      return () => close()
    })
    leaveApp(false)
  },
}
