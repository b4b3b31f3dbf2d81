/** Puts the name of a child or pet into a text of the server's, where it says "{subjectName}" for the first time. */
export const withSubjectName = (text: string | null | undefined, name: string | null | undefined) =>
  (text ?? '').replace('{subjectName}', () => name ?? '')
