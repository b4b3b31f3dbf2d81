export * from './enums'
export * from './errorMessages'
export { everySubject } from './everySubject'
export { persist } from './persistence'
export * from './questions'
export { data, type Leaving, type LeftBehind, type RootState, rootStateKeys } from './rootState'
export { shownPlace } from './shownPlace'
export { StateHelper, store, useCustomSelector } from './stateHelper'
export { type DeepLinkEvent, linkingParamsKey, pendingLink, storageOfLinks } from './storageOfLinks'
export * from './types/account'
export * from './types/activity'
export * from './types/albums'
export * from './types/popUps'
export * from './types/posts'
export * from './types/studio'
export * from './types/subjects'
export * from './types/unsaved'
export * from './types/uploads'
export {
  beginsNextEntry,
  entriesWithoutPlace,
  forgetEntry,
  hasLostPlace,
  keepEntry,
  letWait,
  unsavedEntriesFor,
  unsavedEntry,
  unsavedWork,
  withLostPlaces,
} from './unsavedEntries'
export { WorkflowRunner, type Workflows } from './workflowRunner'
