/**
 * Lists the tips with their colours and animation drawings, and derives each one's uid and file
 * paths from its place in the list, so reordering the entries gives them other ids and files.
 */
interface Tip {
  key: string
  colour: string
  /** What its animation shows, the first one in the middle. */
  shows: string[]
}

/**
 * The const assertion keeps the keys literal, so that Texts can demand words for each of them.
 */
const offered = [
  { key: 'floor', colour: '#FFE3D3', shows: ['camera', 'baby-light', 'teddy-bear', 'locomotive'] },
  { key: 'window', colour: '#FFF3C9', shows: ['window', 'sun-with-face', 'sparkles', 'potted-plant'] },
  { key: 'voice', colour: '#E5E0FB', shows: ['studio-microphone', 'musical-notes', 'speech-balloon', 'spaghetti'] },
  { key: 'mess', colour: '#FFDDE6', shows: ['birthday-cake', 'face-savoring-food', 'cupcake', 'sponge'] },
  { key: 'you', colour: '#D9F1EA', shows: ['framed-picture', 'woman-light', 'man-beard-light', 'red-heart'] },
  { key: 'line', colour: '#DCEBFF', shows: ['memo', 'face-with-tears-of-joy', 'speech-balloon', 'red-heart'] },
] as const satisfies readonly Tip[]

/** What helps families to keep more of their days. */
export const infoTips = offered.map((tip, i) => ({
  ...tip,
  uid: `tip-${i + 1}`,
  thumbnail: `samples/tip-${i + 1}.png`,
  animation: `samples/tip-${i + 1}.json`,
}))
