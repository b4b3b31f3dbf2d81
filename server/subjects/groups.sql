CREATE TABLE IF NOT EXISTS timelineGroups (
  uid TEXT PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  name TEXT NOT NULL,
  -- JSON list of Timelines. One that was closed to the user stays, in case it opens again.
  timelines TEXT NOT NULL,
  mediaUid TEXT REFERENCES media,
  createdAt TEXT NOT NULL
) STRICT;
