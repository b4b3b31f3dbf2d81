/*
 * Joins the workflow groups for posts, people, subjects, stickers and the account into one object,
 * so that callers reach their methods under a single name without knowing which module holds them.
 * It has no logic or state of its own.
 */
import { accountDeletion } from './account/accountDeletion'
import { firstRun } from './account/firstRun'
import { mailedLinks } from './account/mailedLinks'
import { preferences } from './account/preferences'
import { stickers } from './mediaEditor/stickers'
import { invitees } from './people/invitees'
import { timelineUsers } from './people/timelineUsers'
import { comments } from './posts/comments'
import { mediaLinks } from './posts/mediaLinks'
import { postCreation } from './posts/postCreation'
import { postDrafts } from './posts/postDrafts'
import { postEdits } from './posts/postEdits'
import { prompts } from './posts/prompts'
import { timelineSync } from './posts/timelineSync'
import { subjectProfiles } from './subjects/subjectProfiles'
import { timelineExports } from './subjects/timelineExports'

/**
 * The spreads copy in order: should two groups share a member name, the later one silently
 * replaces the earlier.
 */
export const media = {
  ...postCreation,
  ...postDrafts,
  ...mediaLinks,
  ...timelineSync,
  ...prompts,
  ...postEdits,
  ...comments,
  ...stickers,
  ...firstRun,
  ...subjectProfiles,
  ...invitees,
  ...timelineUsers,
  ...preferences,
  ...mailedLinks,
  ...accountDeletion,
  ...timelineExports,
}
