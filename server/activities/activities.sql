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
