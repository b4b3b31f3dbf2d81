import { leaveApp } from '../app/appState.web'
import { setStandIn, standIn } from '../browser/standIn'
import { add, addButton, showSystemDialog } from '../browser/systemDialog'
import { hasCamera } from '../media/camera.web'
import type { Guarded, Permission, permissions as phonePermissions } from './permissions'
import { systemAlert } from './systemAlert'

const yesOrNo = { Allow: 'granted', "Don't allow": 'denied' }

/** What a phone would ask, and the answer that each button gives. */
const questions = {
  photos: {
    title: 'Allow Brisvale to access photos and videos on this device?',
    answers: { 'Allow all': 'granted', 'Select photos and videos': 'limited', "Don't allow": 'denied' },
  },
  camera: { title: 'Allow Brisvale to take pictures and record video?', answers: yesOrNo },
  microphone: { title: 'Allow Brisvale to record audio?', answers: yesOrNo },
  notifications: { title: 'Allow Brisvale to send you notifications?', answers: yesOrNo },
  location: { title: "Allow Brisvale to access this device's location?", answers: yesOrNo },
}
type Subject = keyof typeof questions

const subjectOf = (guarded: Guarded): Subject => (guarded === 'photoChooser' ? 'photos' : guarded)

type OwnPermission = { check(): Promise<string | undefined>; request(): Promise<unknown> }

const deviceOfBrowser = (name: 'camera' | 'microphone', wanted: MediaStreamConstraints): OwnPermission => ({
  check: async () => (await navigator.permissions.query({ name })).state,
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
    check: async () => ('Notification' in window ? Notification.permission : 'denied'),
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
  const answer = standIn(subject) ?? (await browser[subject]?.check())
  return answer === undefined || answer === 'default' || answer === 'prompt' ? 'undetermined' : answer
}

async function ask(subject: Subject) {
  const { title, answers } = questions[subject]
  const pressed = await systemAlert({ title, buttons: Object.keys(answers) })
  const answer = Object.values(answers)[pressed] ?? 'denied'
  setStandIn(subject, answer)
  if (answer === 'limited') await selectPhotos()
}

const selectPhotos = async () => (await import('../browser/photoChooser')).selectPhotos()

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

  selectPhotos,

  /** The system's page about this app, where every answer can be changed. */
  async openSettings() {
    const answers = Object.fromEntries(
      await Promise.all((Object.keys(questions) as Subject[]).map(async (subject) => [subject, await read(subject)])),
    )
    leaveApp(true)
    await showSystemDialog<void>((dialog, close) => {
      dialog.ariaLabel = 'Settings'
      add(dialog, 'h2', 'Settings: Brisvale', { font: '600 18px/1.3 system-ui, sans-serif' })
      for (const [subject, question] of Object.entries(questions)) {
        add(dialog, 'div', subject, { marginTop: '16px', textTransform: 'capitalize' })
        const choice = add(dialog, 'select', '', {
          display: 'block',
          width: '100%',
          padding: '10px',
        }) as HTMLSelectElement
        choice.ariaLabel = subject
        for (const [name, answer] of Object.entries({ ...question.answers, 'Ask every time': 'undetermined' })) {
          choice.add(new Option(name, answer, false, answer === answers[subject]))
        }
        choice.onchange = () => setStandIn(subject, choice.value)
      }
      add(dialog, 'div', '', { height: '16px' })
      addButton(dialog, 'Back to Brisvale', () => close())
      return () => close()
    })
    leaveApp(false)
  },
}
