-- Who was surprised with a film already: it happens once.
CREATE TABLE IF NOT EXISTS studioSurprises (
  userUid TEXT PRIMARY KEY REFERENCES users ON DELETE CASCADE,
  -- The Timeline whose photos the film shows, and with which it goes as long as nobody has seen it.
  timelineUid TEXT REFERENCES subjects (timelineUid) ON DELETE CASCADE
) STRICT;

-- The films of the accounts.
CREATE TABLE IF NOT EXISTS studioVideos (
  uid TEXT PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  templateUid TEXT NOT NULL,
  title TEXT,
  subjectName TEXT,
  status TEXT NOT NULL DEFAULT 'generating' CHECK (status IN ('generating', 'ready', 'failed')),
  duration REAL,
  isSeen INTEGER NOT NULL DEFAULT 0,
  surpriseFor TEXT REFERENCES studioSurprises ON DELETE CASCADE,
  isSurpriseVideo INTEGER AS (surpriseFor IS NOT NULL),
  mediaUid TEXT REFERENCES media,
  createdAt TEXT NOT NULL
) STRICT;

CREATE INDEX IF NOT EXISTS studioVideosByUser ON studioVideos (userUid, createdAt);

-- Films that are still to be made, with what was entered, as JSON by the name of the field.
CREATE TABLE IF NOT EXISTS studioWork (
  videoUid TEXT PRIMARY KEY REFERENCES studioVideos ON DELETE CASCADE,
  entries TEXT NOT NULL,
  -- What goes back when it can't be made.
  paidGems INTEGER NOT NULL,
  attempts INTEGER NOT NULL DEFAULT 0
) STRICT;

-- The photos that are kept for a film until it is made, whatever becomes of them elsewhere.
CREATE TABLE IF NOT EXISTS studioPhotos (
  videoUid TEXT NOT NULL REFERENCES studioWork ON DELETE CASCADE,
  field TEXT NOT NULL,
  mediaUid TEXT NOT NULL REFERENCES media,
  PRIMARY KEY (videoUid, field)
) STRICT;

-- Photos that somebody has sent for a film only. They are kept for a day.
CREATE TABLE IF NOT EXISTS studioOriginals (
  mediaUid TEXT PRIMARY KEY REFERENCES media,
  createdAt TEXT NOT NULL
) STRICT;

-- Whom the page knows on which a book is ordered. Only hashes, and each serves once.
CREATE TABLE IF NOT EXISTS bookOrders (
  hash TEXT PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  sku TEXT NOT NULL,
  expiresAt TEXT NOT NULL
) STRICT;
