-- An invitation, and once it is accepted the access it gave.
CREATE TABLE IF NOT EXISTS invitees (
  uid TEXT PRIMARY KEY,
  invitationUid TEXT NOT NULL,
  timelineUid TEXT NOT NULL REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  createdBy TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  userUid TEXT REFERENCES users ON DELETE CASCADE,
  name TEXT NOT NULL,
  token TEXT NOT NULL UNIQUE,
  expiresAt TEXT NOT NULL,
  -- What became of the link that replaced an earlier one.
  renewal TEXT CHECK (renewal IN ('refreshed', 'sent')),
  -- When the latest of the links that were replaced ran out, if one did.
  expiredAt TEXT,
  permissionType TEXT NOT NULL CHECK (permissionType IN ('viewer', 'contributor')),
  isOnlyTimeline INTEGER NOT NULL,
  isAllowComments INTEGER NOT NULL DEFAULT 1,
  isAllowDownloadContent INTEGER NOT NULL DEFAULT 0,
  createdAt TEXT NOT NULL,
  confirmedAt TEXT,
  -- Since when the invitee sees as much of the Timeline as now.
  openedAt TEXT
) STRICT;
