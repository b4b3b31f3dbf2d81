import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { FetchStatus, WorkflowRunner } from '@/store'
import { NotLoaded } from '../widgets/NotLoaded'

async function reload() {
  if ((await WorkflowRunner.run(['albums', 'getAlbumsData'])) === FetchStatus.ERROR) somethingWentWrongPopUp()
}

/** In the place of the albums that could not be loaded, with another try. `ShownTimelinesObserver` tries by itself. */
export const AlbumsNotLoaded = () => <NotLoaded onReload={reload} />
