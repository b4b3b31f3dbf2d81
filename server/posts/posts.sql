CREATE TABLE IF NOT EXISTS posts (
  uid TEXT PRIMARY KEY,
  timelineUid TEXT NOT NULL REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  -- The family keeps the pictures of somebody who has left.
  userUid TEXT REFERENCES users ON DELETE SET NULL,
  type TEXT NOT NULL,
  date TEXT NOT NULL,
  caption TEXT,
  location TEXT,
  content TEXT,
  height REAL,
  weight REAL,
  duration REAL,
  -- One stored file can stand on several Timelines.
  mediaUid TEXT REFERENCES media ON DELETE SET NULL,
  createdAt TEXT NOT NULL,
  updatedAt TEXT NOT NULL,
  deletedAt TEXT
) STRICT;

CREATE INDEX IF NOT EXISTS postsByDate ON posts (timelineUid, date DESC, uid DESC) WHERE deletedAt IS NULL;
CREATE INDEX IF NOT EXISTS postsByChange ON posts (timelineUid, updatedAt);
CREATE INDEX IF NOT EXISTS postsByCreation ON posts (timelineUid, createdAt);
CREATE INDEX IF NOT EXISTS postsByMedia ON posts (mediaUid);
CREATE INDEX IF NOT EXISTS postsByUser ON posts (userUid, type);
