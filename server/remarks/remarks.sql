-- What people say and feel about a post or an album item, and the words under which they file it. Each record names by
-- its id what it is about.

CREATE TABLE IF NOT EXISTS comments (
  uid TEXT PRIMARY KEY,
  about TEXT NOT NULL,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  text TEXT NOT NULL,
  createdAt TEXT NOT NULL
) STRICT;

CREATE INDEX IF NOT EXISTS commentsByTime ON comments (about, createdAt DESC);

CREATE INDEX IF NOT EXISTS commentsByCreation ON comments (createdAt);

CREATE INDEX IF NOT EXISTS commentsByUser ON comments (userUid);

CREATE TABLE IF NOT EXISTS likes (
  uid TEXT PRIMARY KEY,
  about TEXT NOT NULL,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  createdAt TEXT NOT NULL,
  UNIQUE (about, userUid)
) STRICT;

CREATE INDEX IF NOT EXISTS likesByCreation ON likes (createdAt);

CREATE TABLE IF NOT EXISTS tags (
  about TEXT NOT NULL,
  name TEXT NOT NULL COLLATE NOCASE,
  createdAt TEXT NOT NULL,
  PRIMARY KEY (about, name)
) STRICT;
