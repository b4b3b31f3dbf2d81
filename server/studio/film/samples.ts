import type { Track } from '../templates/fields.ts'

interface Sample {
  story: string
  track: Track
  /** Texts, colours and drawings, by field. */
  texts: Record<string, string>
  /** Photos of the sample family, by field. */
  photos: Record<string, string>
  /** The second that stands for the film in lists: of a template one without words, which lie under the play button. */
  still: number
}

const inOrder = (...photos: string[]) => Object.fromEntries(photos.map((photo, i) => [`photo${i + 1}`, photo]))

/** What the templates show of themselves. Their only words are names, so that everybody can read them. */
const previews: Record<string, Omit<Sample, 'story'>> = {
  growing: {
    still: 21.75,
    track: 'meadow',
    texts: { video_title: 'Mia', name: 'Mia' },
    photos: inOrder('hello', 'first-smile', 'month-6', 'first-steps', 'puddle-jump', 'swing-higher'),
  },
  birthday: {
    still: 16.35,
    track: 'parade',
    texts: { video_title: 'Mia', name: 'Mia', age: '2', treat: 'birthday-cake', colour: '#FF8FA3' },
    photos: inOrder('first-cake', 'foam-beard', 'party-of-two'),
  },
  'good-night': {
    still: 0.2,
    track: 'lullaby',
    texts: { video_title: 'Mia', friend: 'teddy-bear', message: 'Nora, Theo, Ruth' },
    photos: inOrder('first-bath', 'bedtime-story', 'night-shift'),
  },
  hello: {
    still: 0.2,
    track: 'lullaby',
    texts: { video_title: 'Mia', colour: '#C9B6F2' },
    photos: { first: 'hello', tiny: 'tiny-hand', together: 'family-of-three' },
  },
  letter: {
    still: 0.2,
    track: 'meadow',
    texts: { video_title: 'Ruth', message: 'Ruth', from: 'Mia' },
    photos: inOrder('reading-with-grandma', 'duck-pond', 'grandma-arrives'),
  },
  'scavenger-hunt': {
    still: 0.2,
    track: 'skipping',
    texts: { video_title: 'Mia', treasure: 'crown' },
    photos: { round: 'egg-hunt', yellow: 'tulip-thief', tiny: 'smallest-pumpkin', funny: 'leaf-pile' },
  },
}

/** What the parent of the sample family has made already, and what was made for her. */
const films: Record<string, Sample> = {
  'film-two': {
    story: 'birthday',
    still: 14,
    track: 'skipping',
    texts: { video_title: 'Two already!', name: 'Mia', age: '2', treat: 'cupcake', colour: '#7C6CF0' },
    photos: inOrder('two-candles', 'paint-day', 'uncle-horse'),
  },
  'film-grandma': {
    story: 'letter',
    still: 12.4,
    track: 'meadow',
    texts: {
      video_title: 'For Grandma Ruth',
      message:
        'Thank you for every story, every cookie and every walk to the ducks. You make our world so much bigger.',
      from: 'Mia & Nora',
    },
    photos: inOrder('cookie-factory', 'duck-pond', 'grandma-arrives'),
  },
  'film-surprise': {
    story: 'growing',
    still: 10,
    track: 'lullaby',
    texts: { video_title: 'Mia', name: 'Mia' },
    photos: inOrder('first-tooth', 'crawling', 'first-sea', 'snowman', 'cat-and-mia', 'dress-up'),
  },
}

/** Films that the service brings along, by the names of their files. */
export const samples: Record<string, Sample> = {
  ...Object.fromEntries(Object.entries(previews).map(([story, preview]) => [story, { story, ...preview }])),
  ...films,
}
