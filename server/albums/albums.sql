-- A change of what an album, a card or an item shows is also a change of the record above it.

CREATE TABLE IF NOT EXISTS albums (
  uid TEXT PRIMARY KEY,
  timelineUid TEXT NOT NULL REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  type TEXT NOT NULL CHECK (type IN ('brisvale', 'custom')),
  -- The milestone album it was made from, which names it in every language until somebody renames it.
  milestone TEXT,
  name TEXT,
  position INTEGER NOT NULL,
  isPublic INTEGER NOT NULL,
  colorId TEXT NOT NULL,
  -- One of the covers that everybody can choose, or else an own picture.
  coverUid TEXT,
  mediaUid TEXT REFERENCES media ON DELETE SET NULL,
  createdAt TEXT NOT NULL,
  updatedAt TEXT NOT NULL,
  -- Since when it is public, or was for the last time. Those who could not see it have to be told all of it.
  openedAt TEXT,
  deletedAt TEXT
) STRICT;

CREATE INDEX IF NOT EXISTS albumsByChange ON albums (timelineUid, updatedAt);

CREATE TABLE IF NOT EXISTS albumCards (
  uid TEXT PRIMARY KEY,
  albumUid TEXT NOT NULL REFERENCES albums ON DELETE CASCADE,
  milestone TEXT,
  name TEXT,
  position INTEGER NOT NULL,
  coverUid TEXT,
  -- It is no longer suggested.
  isDismissed INTEGER NOT NULL DEFAULT 0,
  createdAt TEXT NOT NULL,
  updatedAt TEXT NOT NULL,
  deletedAt TEXT
) STRICT;

CREATE INDEX IF NOT EXISTS cardsOfAlbum ON albumCards (albumUid);

CREATE TABLE IF NOT EXISTS albumItems (
  uid TEXT PRIMARY KEY,
  cardUid TEXT NOT NULL REFERENCES albumCards ON DELETE CASCADE,
  userUid TEXT REFERENCES users ON DELETE SET NULL,
  type TEXT NOT NULL CHECK (type IN ('brisvale:photo', 'brisvale:video', 'brisvale:audio', 'brisvale:journal')),
  date TEXT NOT NULL,
  caption TEXT,
  location TEXT,
  journalText TEXT,
  duration REAL,
  position INTEGER NOT NULL,
  mediaUid TEXT REFERENCES media ON DELETE SET NULL,
  -- The post of the Timeline that shows the same.
  postUid TEXT REFERENCES posts ON DELETE SET NULL,
  createdAt TEXT NOT NULL,
  updatedAt TEXT NOT NULL,
  deletedAt TEXT
) STRICT;

CREATE INDEX IF NOT EXISTS albumItemsByCreation ON albumItems (createdAt);
CREATE INDEX IF NOT EXISTS itemsOfCard ON albumItems (cardUid);
CREATE INDEX IF NOT EXISTS itemsByMedia ON albumItems (mediaUid);
CREATE INDEX IF NOT EXISTS itemsByUser ON albumItems (userUid, type);
CREATE INDEX IF NOT EXISTS itemsByPost ON albumItems (postUid);
