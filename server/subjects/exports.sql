-- Timelines that are to be packed.
CREATE TABLE IF NOT EXISTS exportRequests (
  timelineUid TEXT PRIMARY KEY REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  requestedAt TEXT NOT NULL,
  -- Where the link in the mail leads.
  origin TEXT NOT NULL,
  -- Decides on which day something happened.
  timeZone TEXT NOT NULL DEFAULT 'UTC'
) STRICT;

CREATE TABLE IF NOT EXISTS timelineExports (
  timelineUid TEXT PRIMARY KEY REFERENCES subjects (timelineUid) ON DELETE CASCADE,
  key TEXT NOT NULL,
  requestedAt TEXT NOT NULL,
  sentAt TEXT
) STRICT;

CREATE TRIGGER IF NOT EXISTS exportGone AFTER DELETE ON timelineExports BEGIN
  INSERT OR IGNORE INTO formerKeys VALUES (old.key);
END;
