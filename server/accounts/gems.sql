-- Every gem that somebody was given or has spent. The reason names what it was for: nothing counts twice.
CREATE TABLE IF NOT EXISTS gems (
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  reason TEXT NOT NULL,
  -- Below zero where gems were spent.
  amount INTEGER NOT NULL,
  createdAt TEXT NOT NULL,
  PRIMARY KEY (userUid, reason)
) STRICT;
