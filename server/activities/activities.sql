-- What happens on a Timeline is read from its posts, remarks and invitations; kept is only what people did about it.

-- Everything up to this moment was seen.
CREATE TABLE IF NOT EXISTS activitiesSeen (
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  timelineUid TEXT NOT NULL REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  seenUntil TEXT NOT NULL,
  PRIMARY KEY (userUid, timelineUid)
) STRICT;

-- Single entries, of Timelines and of the mailbox. Each of them was seen.
CREATE TABLE IF NOT EXISTS activityMarks (
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  activityUid TEXT NOT NULL,
  isClosed INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (userUid, activityUid)
) STRICT;

CREATE TABLE IF NOT EXISTS loveMessages (
  uid TEXT PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  senderUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  stickerId INTEGER NOT NULL,
  subjectName TEXT NOT NULL,
  createdAt TEXT NOT NULL
) STRICT;

-- When something happened of which no notification has gone out yet.
CREATE TABLE IF NOT EXISTS untold (
  timelineUid TEXT NOT NULL REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  at TEXT NOT NULL
) STRICT;

-- A like can be taken back and come again, but it is news only once.
CREATE TABLE IF NOT EXISTS toldLikes (
  about TEXT NOT NULL,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  PRIMARY KEY (about, userUid)
) STRICT;

-- When the owners of Timelines were last reminded to add something.
CREATE TABLE IF NOT EXISTS reminders (
  userUid TEXT PRIMARY KEY REFERENCES users ON DELETE CASCADE,
  remindedAt TEXT NOT NULL
) STRICT;
