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
CREATE INDEX IF NOT EXISTS postsByMedia ON posts (mediaUid);

CREATE TABLE IF NOT EXISTS postTags (
  postUid TEXT NOT NULL REFERENCES posts ON DELETE CASCADE,
  name TEXT NOT NULL COLLATE NOCASE,
  createdAt TEXT NOT NULL,
  PRIMARY KEY (postUid, name)
) STRICT;

CREATE TABLE IF NOT EXISTS comments (
  uid TEXT PRIMARY KEY,
  postUid TEXT NOT NULL REFERENCES posts ON DELETE CASCADE,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  text TEXT NOT NULL,
  createdAt TEXT NOT NULL
) STRICT;

CREATE INDEX IF NOT EXISTS commentsOfPost ON comments (postUid, createdAt DESC);

CREATE TABLE IF NOT EXISTS likes (
  uid TEXT PRIMARY KEY,
  postUid TEXT NOT NULL REFERENCES posts ON DELETE CASCADE,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  createdAt TEXT NOT NULL,
  UNIQUE (postUid, userUid)
) STRICT;
