/** A phone's library fills by itself. */
export const ImportPhotos = () => null
