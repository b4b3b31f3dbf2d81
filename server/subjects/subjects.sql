CREATE TABLE IF NOT EXISTS subjects (
  uid TEXT PRIMARY KEY,
  timelineUid TEXT NOT NULL UNIQUE,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  type TEXT NOT NULL CHECK (type IN ('child', 'pet')),
  petType TEXT CHECK (petType IN ('dog', 'cat', 'other')),
  name TEXT NOT NULL,
  birthday TEXT NOT NULL,
  mediaUid TEXT REFERENCES media,
  createdAt TEXT NOT NULL
) STRICT;
