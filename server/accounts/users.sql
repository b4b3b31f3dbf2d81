-- Flags are 1 or 0, as the API sends them. A deleted record stays, with the time of its deletion, because devices
-- still have to hear of it.

CREATE TABLE IF NOT EXISTS secrets (name TEXT PRIMARY KEY, value TEXT NOT NULL) STRICT;

CREATE TABLE IF NOT EXISTS users (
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
  -- Shows the printed books in the Studio.
  allowBookPrinting INTEGER NOT NULL DEFAULT 0,
  createdInviteesCounter INTEGER NOT NULL DEFAULT 0,
  createdAt TEXT NOT NULL
) STRICT;

-- As whom the providers know a user who signs in with them.
CREATE TABLE IF NOT EXISTS identities (
  provider TEXT NOT NULL,
  id TEXT NOT NULL,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  PRIMARY KEY (provider, id)
) STRICT;

CREATE TABLE IF NOT EXISTS sessions (
  uid TEXT PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  createdAt TEXT NOT NULL
) STRICT;

-- Only hashes: who reads the database cannot sign in with it.
CREATE TABLE IF NOT EXISTS refreshTokens (
  hash TEXT PRIMARY KEY,
  sessionUid TEXT NOT NULL REFERENCES sessions ON DELETE CASCADE,
  isConfirmed INTEGER NOT NULL
) STRICT;

-- Where notifications go. Nobody hears anything of an account after signing out of it.
CREATE TABLE IF NOT EXISTS devices (
  token TEXT PRIMARY KEY,
  sessionUid TEXT NOT NULL REFERENCES sessions ON DELETE CASCADE
) STRICT;

CREATE TABLE IF NOT EXISTS ftueLogs (
  id INTEGER PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  step TEXT NOT NULL,
  payload TEXT NOT NULL
) STRICT;

-- What a mail asks its reader to bring back, once. Only hashes.
CREATE TABLE IF NOT EXISTS mailedTokens (
  hash TEXT PRIMARY KEY,
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  purpose TEXT NOT NULL CHECK (purpose IN ('confirm', 'reset', 'change')),
  -- The address to which the mail went.
  email TEXT NOT NULL,
  expiresAt TEXT NOT NULL,
  failures INTEGER NOT NULL DEFAULT 0
) STRICT;

CREATE TABLE IF NOT EXISTS feedback (
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  stars REAL NOT NULL,
  comment TEXT NOT NULL,
  createdAt TEXT NOT NULL
) STRICT;

-- How a user has met the app's hints. One that was never shown has no record.
CREATE TABLE IF NOT EXISTS accountAlerts (
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  name TEXT NOT NULL,
  showAgain INTEGER NOT NULL,
  shownCounter INTEGER NOT NULL,
  PRIMARY KEY (userUid, name)
) STRICT;
