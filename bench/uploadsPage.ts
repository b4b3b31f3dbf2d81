import { aws } from '@/api/aws'
import { post } from '@/api/post'
import '@/app/workflows'
import { files } from '@/platform/files'
import { processQueue } from '@/screens/uploads/processQueue'
import { takeOverCreated } from '@/screens/uploads/takeOverCreated'
import { persist, StateHelper, store, WorkflowRunner } from '@/store'

/** The parts of the app that carry uploads, for a page that measures them. */
const app = {
  ...{ aws, files, persist, post, processQueue, StateHelper, store, takeOverCreated },
  run: WorkflowRunner.run,
}

export type UploadsApp = typeof app
Object.assign(globalThis, { app })
