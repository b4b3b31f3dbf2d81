-- Products that were recommended to somebody, each once. They are shown as long as their card is there.
CREATE TABLE IF NOT EXISTS recommendations (
  userUid TEXT NOT NULL REFERENCES users ON DELETE CASCADE,
  productUid TEXT NOT NULL,
  -- The card of a milestone album that had just got its first item.
  cardUid TEXT REFERENCES albumCards ON DELETE SET NULL,
  createdAt TEXT NOT NULL,
  isSeen INTEGER NOT NULL DEFAULT 0,
  isHidden INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (userUid, productUid)
) STRICT;

CREATE INDEX IF NOT EXISTS recommendationsByCard ON recommendations (cardUid);
