let changes = 0

/** The user has changed a setting, and the server knows. */
export function noteSettingsChange() {
  changes++
}

/** Remembers the settings of now. What it gives tells whether they are still the same, and not out of date. */
export function settingsUnchangedFromNow() {
  const before = changes
  return () => changes === before
}
