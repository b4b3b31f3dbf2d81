import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { FetchStatus, WorkflowRunner } from '@/store'
import { NotLoaded } from '../widgets/NotLoaded'

const load = () => WorkflowRunner.run(['albums', 'getAlbumsData'])

async function reload() {
  if ((await load()) === FetchStatus.ERROR) somethingWentWrongPopUp()
}

/** In the place of the albums that could not be loaded, with another try. */
export const AlbumsNotLoaded = () => <NotLoaded onReload={reload} onOnlineAgain={load} />
