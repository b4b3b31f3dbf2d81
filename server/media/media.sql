-- A stored file, or the place reserved for one. The key is its path in the storage.
CREATE TABLE IF NOT EXISTS media (
  uid TEXT PRIMARY KEY,
  -- Who sent it. What somebody has added to the Timelines of others stays there without them.
  userUid TEXT REFERENCES users ON DELETE SET NULL,
  key TEXT NOT NULL,
  isStored INTEGER NOT NULL DEFAULT 0,
  file_size REAL NOT NULL DEFAULT 0,
  mimetype TEXT NOT NULL,
  original_filename TEXT,
  local_path TEXT,
  isChosen INTEGER NOT NULL DEFAULT 0,
  -- The same for all files that were announced together.
  uploadProcessKey TEXT NOT NULL,
  -- What is shown in its place until it has arrived.
  replaces TEXT REFERENCES media ON DELETE SET NULL,
  createdAt TEXT NOT NULL
) STRICT;

CREATE INDEX IF NOT EXISTS mediaByKey ON media (key);

CREATE INDEX IF NOT EXISTS mediaByReplaced ON media (replaces) WHERE replaces IS NOT NULL;

CREATE TABLE IF NOT EXISTS mediaSizes (
  uid TEXT PRIMARY KEY,
  mediaUid TEXT NOT NULL REFERENCES media ON DELETE CASCADE,
  key TEXT NOT NULL,
  mimetype TEXT NOT NULL
) STRICT;

CREATE INDEX IF NOT EXISTS sizesOfMedia ON mediaSizes (mediaUid);
CREATE INDEX IF NOT EXISTS sizesByKey ON mediaSizes (key);

-- Stored files whose variants are still to be derived, with the flags the app asked for.
CREATE TABLE IF NOT EXISTS mediaWork (
  mediaUid TEXT PRIMARY KEY REFERENCES media ON DELETE CASCADE,
  isMediumCompress INTEGER NOT NULL,
  isSmallCompress INTEGER NOT NULL,
  isSquared INTEGER NOT NULL,
  isGenerateThumbnail INTEGER NOT NULL,
  attempts INTEGER NOT NULL DEFAULT 0
) STRICT;

-- Keys of records that are gone, and of those that are just to come. What has no record in the end loses its file.
CREATE TABLE IF NOT EXISTS formerKeys (key TEXT PRIMARY KEY) STRICT;

CREATE TRIGGER IF NOT EXISTS mediaGone AFTER DELETE ON media BEGIN
  INSERT OR IGNORE INTO formerKeys VALUES (old.key);
END;

CREATE TRIGGER IF NOT EXISTS mediaSizeGone AFTER DELETE ON mediaSizes BEGIN
  INSERT OR IGNORE INTO formerKeys VALUES (old.key);
END;
