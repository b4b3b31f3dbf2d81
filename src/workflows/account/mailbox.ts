import { AccountEventEnum, store, WorkflowRunner } from '@/store'

/** How many entries of the mailbox are loaded at a time. */
export const ACTIVITY_ITEMS_PORTION = 20

/** Loads some of the mailbox, its beginning unless told otherwise. Gives whether that worked. */
export const loadMailbox = (limit = ACTIVITY_ITEMS_PORTION, skip = 0) =>
  WorkflowRunner.run(['activity', 'getEventForAccountHistory'], { types: Object.values(AccountEventEnum), limit, skip })

/** Loads again what is listed, so that nobody who reads further down loses their place. */
export const refreshMailbox = () =>
  loadMailbox(Math.max(store.getState().accountActivities.length, ACTIVITY_ITEMS_PORTION))
