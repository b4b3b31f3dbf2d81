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
  isSurpriseVideo INTEGER NOT NULL DEFAULT 0,
  -- The Timeline whose photos a surprise shows, and with which it goes as long as nobody has seen it.
  goesWith TEXT REFERENCES subjects (timelineUid) ON DELETE CASCADE,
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
  status TEXT NOT NULL DEFAULT 'presigned' CHECK (status IN ('presigned', 'converting', 'ready', 'failed')),
  createdAt TEXT NOT NULL
) STRICT;
