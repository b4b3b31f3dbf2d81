/** Children and pets: their names, dates and pictures. */
export const subjectProfiles = {}
