/*
 * Joins the workflow groups that lie beside it in this folder into one object, and has no logic of
 * its own.
 */
import { comments } from './comments'
import { firstRun } from './firstRun'
import { invitees } from './invitees'
import { mediaLinks } from './mediaLinks'
import { postCreation } from './postCreation'
import { postDrafts } from './postDrafts'
import { postEdits } from './postEdits'
import { preferences } from './preferences'
import { prompts } from './prompts'
import { subjectProfiles } from './subjectProfiles'
import { timelineExports } from './timelineExports'
import { timelineSync } from './timelineSync'

/**
 * A name that occurs in two groups keeps the value of the group spread last.
 */
export const media = {
  ...postCreation,
  ...postDrafts,
  ...mediaLinks,
  ...timelineSync,
  ...prompts,
  ...postEdits,
  ...comments,
  ...firstRun,
  ...subjectProfiles,
  ...invitees,
  ...preferences,
  ...timelineExports,
}
