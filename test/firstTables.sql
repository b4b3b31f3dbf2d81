-- The tables of the first data folders, from which the steps in server/data/tables.ts start.

CREATE TABLE secrets (name TEXT PRIMARY KEY, value TEXT NOT NULL) STRICT;
CREATE TABLE users (
  uid TEXT PRIMARY KEY,
  accountUid TEXT NOT NULL UNIQUE,
  email TEXT UNIQUE COLLATE NOCASE,
  password TEXT,
  nickname TEXT NOT NULL,
  isDefaultNickname INTEGER NOT NULL DEFAULT 0,
  isConfirmed INTEGER NOT NULL DEFAULT 0,
  countryCode TEXT,
  referredBy TEXT,
  referralCode TEXT NOT NULL UNIQUE,
  mediaUid TEXT REFERENCES media,
  lang TEXT NOT NULL DEFAULT 'en',
  gems INTEGER NOT NULL DEFAULT 0,
  measurement_metric TEXT NOT NULL DEFAULT 'metric' CHECK (measurement_metric IN ('metric', 'imperial')),
  isBrisvaleIndicationActivated INTEGER NOT NULL DEFAULT 1,
  isProductRecommendationsActivated INTEGER NOT NULL DEFAULT 1,
  on_album_upload INTEGER NOT NULL DEFAULT 1,
  on_comments INTEGER NOT NULL DEFAULT 1,
  on_likes INTEGER NOT NULL DEFAULT 1,
  on_timeline_upload INTEGER NOT NULL DEFAULT 1,
  upload_reminders TEXT NOT NULL DEFAULT 'onceAWeek'
    CHECK (upload_reminders IN ('daily', 'twiceAWeek', 'onceAWeek', 'off')),
  hasVisitedAdsTab INTEGER NOT NULL DEFAULT 0,
  createdInviteesCounter INTEGER NOT NULL DEFAULT 0,
  createdAt TEXT NOT NULL
) STRICT;
CREATE TABLE identities (
  provider TEXT NOT NULL,
  id TEXT NOT NULL,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  PRIMARY KEY (provider, id)
) STRICT;
CREATE TABLE sessions (
  uid TEXT PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  createdAt TEXT NOT NULL
) STRICT;
CREATE TABLE refreshTokens (
  hash TEXT PRIMARY KEY,
  sessionUid TEXT NOT NULL REFERENCES sessions ON DELETE CASCADE,
  isConfirmed INTEGER NOT NULL
) STRICT;
CREATE TABLE devices (
  token TEXT PRIMARY KEY,
  sessionUid TEXT NOT NULL REFERENCES sessions ON DELETE CASCADE
) STRICT;
CREATE TABLE ftueLogs (
  id INTEGER PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  step TEXT NOT NULL,
  payload TEXT NOT NULL
) STRICT;
CREATE TABLE mailedTokens (
  hash TEXT PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  purpose TEXT NOT NULL CHECK (purpose IN ('confirm', 'reset', 'change')),
  email TEXT NOT NULL,
  expiresAt TEXT NOT NULL,
  failures INTEGER NOT NULL DEFAULT 0
) STRICT;
CREATE TABLE feedback (
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  stars REAL NOT NULL,
  comment TEXT NOT NULL,
  createdAt TEXT NOT NULL
) STRICT;
CREATE TABLE accountAlerts (
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  name TEXT NOT NULL,
  showAgain INTEGER NOT NULL,
  shownCounter INTEGER NOT NULL,
  PRIMARY KEY (userUid, name)
) STRICT;
CREATE TABLE albums (
  uid TEXT PRIMARY KEY,
  timelineUid TEXT NOT NULL REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  type TEXT NOT NULL CHECK (type IN ('brisvale', 'custom')),
  milestone TEXT,
  name TEXT,
  position INTEGER NOT NULL,
  isPublic INTEGER NOT NULL,
  colorId TEXT NOT NULL,
  coverUid TEXT,
  mediaUid TEXT REFERENCES media ON DELETE SET NULL,
  createdAt TEXT NOT NULL,
  updatedAt TEXT NOT NULL,
  openedAt TEXT,
  deletedAt TEXT
) STRICT;
CREATE INDEX albumsByChange ON albums (timelineUid, updatedAt);
CREATE TABLE albumCards (
  uid TEXT PRIMARY KEY,
  albumUid TEXT NOT NULL REFERENCES albums ON DELETE CASCADE,
  milestone TEXT,
  name TEXT,
  position INTEGER NOT NULL,
  coverUid TEXT,
  isDismissed INTEGER NOT NULL DEFAULT 0,
  createdAt TEXT NOT NULL,
  updatedAt TEXT NOT NULL,
  deletedAt TEXT
) STRICT;
CREATE INDEX cardsOfAlbum ON albumCards (albumUid);
CREATE TABLE albumItems (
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
  postUid TEXT REFERENCES posts ON DELETE SET NULL,
  createdAt TEXT NOT NULL,
  updatedAt TEXT NOT NULL,
  deletedAt TEXT
) STRICT;
CREATE INDEX itemsOfCard ON albumItems (cardUid);
CREATE INDEX itemsByMedia ON albumItems (mediaUid);
CREATE INDEX itemsByPost ON albumItems (postUid);
CREATE TABLE media (
  uid TEXT PRIMARY KEY,
  userUid TEXT REFERENCES users ON DELETE SET NULL,
  key TEXT NOT NULL,
  isStored INTEGER NOT NULL DEFAULT 0,
  file_size REAL NOT NULL DEFAULT 0,
  mimetype TEXT NOT NULL,
  original_filename TEXT,
  local_path TEXT,
  isChosen INTEGER NOT NULL DEFAULT 0,
  uploadProcessKey TEXT NOT NULL,
  replaces TEXT REFERENCES media ON DELETE SET NULL,
  createdAt TEXT NOT NULL
) STRICT;
CREATE INDEX mediaByReplaced ON media (replaces) WHERE replaces IS NOT NULL;
CREATE TABLE mediaSizes (
  uid TEXT PRIMARY KEY,
  mediaUid TEXT NOT NULL REFERENCES media ON DELETE CASCADE,
  key TEXT NOT NULL,
  mimetype TEXT NOT NULL
) STRICT;
CREATE INDEX sizesOfMedia ON mediaSizes (mediaUid);
CREATE TABLE mediaWork (
  mediaUid TEXT PRIMARY KEY REFERENCES media ON DELETE CASCADE,
  isMediumCompress INTEGER NOT NULL,
  isSmallCompress INTEGER NOT NULL,
  isSquared INTEGER NOT NULL,
  isGenerateThumbnail INTEGER NOT NULL,
  attempts INTEGER NOT NULL DEFAULT 0
) STRICT;
CREATE TABLE formerKeys (key TEXT PRIMARY KEY) STRICT;
CREATE TRIGGER mediaGone AFTER DELETE ON media BEGIN
  INSERT OR IGNORE INTO formerKeys VALUES (old.key);
END;
CREATE TRIGGER mediaSizeGone AFTER DELETE ON mediaSizes BEGIN
  INSERT OR IGNORE INTO formerKeys VALUES (old.key);
END;
CREATE TABLE posts (
  uid TEXT PRIMARY KEY,
  timelineUid TEXT NOT NULL REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  userUid TEXT REFERENCES users ON DELETE SET NULL,
  type TEXT NOT NULL,
  date TEXT NOT NULL,
  caption TEXT,
  location TEXT,
  content TEXT,
  height REAL,
  weight REAL,
  duration REAL,
  mediaUid TEXT REFERENCES media ON DELETE SET NULL,
  createdAt TEXT NOT NULL,
  updatedAt TEXT NOT NULL,
  deletedAt TEXT
) STRICT;
CREATE INDEX postsByDate ON posts (timelineUid, date DESC, uid DESC) WHERE deletedAt IS NULL;
CREATE INDEX postsByChange ON posts (timelineUid, updatedAt);
CREATE INDEX postsByMedia ON posts (mediaUid);
CREATE TABLE comments (
  uid TEXT PRIMARY KEY,
  about TEXT NOT NULL,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  text TEXT NOT NULL,
  createdAt TEXT NOT NULL
) STRICT;
CREATE INDEX commentsByTime ON comments (about, createdAt DESC);
CREATE TABLE likes (
  uid TEXT PRIMARY KEY,
  about TEXT NOT NULL,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  createdAt TEXT NOT NULL,
  UNIQUE (about, userUid)
) STRICT;
CREATE TABLE tags (
  about TEXT NOT NULL,
  name TEXT NOT NULL COLLATE NOCASE,
  createdAt TEXT NOT NULL,
  PRIMARY KEY (about, name)
) STRICT;
CREATE TABLE timelineExports (
  timelineUid TEXT PRIMARY KEY REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  key TEXT NOT NULL,
  requestedAt TEXT NOT NULL,
  sentAt TEXT
) STRICT;
CREATE TRIGGER exportGone AFTER DELETE ON timelineExports BEGIN
  INSERT OR IGNORE INTO formerKeys VALUES (old.key);
END;
CREATE TABLE timelineGroups (
  uid TEXT PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  name TEXT NOT NULL,
  timelines TEXT NOT NULL,
  mediaUid TEXT REFERENCES media,
  createdAt TEXT NOT NULL
) STRICT;
CREATE TABLE invitees (
  uid TEXT PRIMARY KEY,
  invitationUid TEXT NOT NULL,
  timelineUid TEXT NOT NULL REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  createdBy TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  userUid TEXT REFERENCES users ON DELETE CASCADE,
  name TEXT NOT NULL,
  token TEXT NOT NULL UNIQUE,
  expiresAt TEXT NOT NULL,
  permissionType TEXT NOT NULL CHECK (permissionType IN ('viewer', 'contributor')),
  isOnlyTimeline INTEGER NOT NULL,
  isAllowComments INTEGER NOT NULL DEFAULT 1,
  isAllowDownloadContent INTEGER NOT NULL DEFAULT 0,
  createdAt TEXT NOT NULL,
  confirmedAt TEXT,
  openedAt TEXT
) STRICT;
CREATE TABLE subjects (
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