import { store } from './stateHelper'

/** The subjects whose Timelines the user can open, the own ones first. */
export function everySubject() {
  const { accountSubjects, followingAccountSubjects } = store.getState()
  return [...accountSubjects, ...followingAccountSubjects]
}
