-- A stored file, or the place reserved for one. The key is its path in the storage.
CREATE TABLE IF NOT EXISTS media (
  uid TEXT PRIMARY KEY,
  userUid TEXT REFERENCES users ON DELETE CASCADE,
  key TEXT NOT NULL,
  isStored INTEGER NOT NULL DEFAULT 0,
  file_size REAL NOT NULL DEFAULT 0,
  mimetype TEXT NOT NULL,
  original_filename TEXT,
  local_path TEXT,
  isChosen INTEGER NOT NULL DEFAULT 0,
  createdAt TEXT NOT NULL
) STRICT;

CREATE TABLE IF NOT EXISTS mediaSizes (
  uid TEXT PRIMARY KEY,
  mediaUid TEXT NOT NULL REFERENCES media ON DELETE CASCADE,
  key TEXT NOT NULL,
  mimetype TEXT NOT NULL
) STRICT;
