-- What somebody has reached. It stays theirs, whatever is deleted later.
CREATE TABLE IF NOT EXISTS achievements (
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  goal TEXT NOT NULL,
  reachedAt TEXT NOT NULL,
  isAcknowledged INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (userUid, goal)
) STRICT;
