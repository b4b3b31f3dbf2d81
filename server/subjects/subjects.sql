CREATE TABLE IF NOT EXISTS subjects (
  uid TEXT PRIMARY KEY,
  timelineUid TEXT NOT NULL UNIQUE,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  type TEXT NOT NULL CHECK (type IN ('child', 'pet')),
  petType TEXT CHECK (petType IN ('dog', 'cat', 'other')),
  name TEXT NOT NULL,
  birthday TEXT NOT NULL,
  mediaUid TEXT REFERENCES media,
  createdAt TEXT NOT NULL,
  deletedAt TEXT
) STRICT;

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
  permissionType TEXT NOT NULL CHECK (permissionType IN ('viewer', 'contributor')),
  isOnlyTimeline INTEGER NOT NULL,
  isAllowComments INTEGER NOT NULL DEFAULT 1,
  isAllowDownloadContent INTEGER NOT NULL DEFAULT 0,
  createdAt TEXT NOT NULL,
  confirmedAt TEXT,
  -- Since when the invitee sees as much of the Timeline as now.
  openedAt TEXT
) STRICT;

CREATE TABLE IF NOT EXISTS timelineGroups (
  uid TEXT PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  name TEXT NOT NULL,
  -- JSON list of Timelines. One that was closed to the user stays, in case it opens again.
  timelines TEXT NOT NULL,
  mediaUid TEXT REFERENCES media,
  createdAt TEXT NOT NULL
) STRICT;

CREATE TABLE IF NOT EXISTS timelineExports (
  timelineUid TEXT PRIMARY KEY REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  key TEXT NOT NULL,
  requestedAt TEXT NOT NULL,
  sentAt TEXT
) STRICT;
