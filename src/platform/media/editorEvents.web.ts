/** The browser's editor is part of the app and reports nothing on a way of its own. */
export const editorEvents = {
  listen: (_listener: (names: string[]) => void) => () => {},
}
