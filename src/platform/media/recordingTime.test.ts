/*
 * Has ffmpeg make a short film with the given tags in memory, and compares the moment read from it
 * in UTC.
 */
import { execFileSync } from 'node:child_process'
import ffmpeg from '@ffmpeg-installer/ffmpeg'
import { ALL_FORMATS, BufferSource, Input } from 'mediabunny'
import { expect, test } from 'vitest'
import { recordingTime } from './recordingTime'

const sent = 'creation_time=2026-12-30T10:00:00Z'

// Apple's tag goes before the creation time, and 09:32 at +0900 is 00:32 in UTC. A bare year is no
// moment, so the creation time stands in, if there is one.
test.each([
  [['com.apple.quicktime.creationdate=2026-06-12T09:32:00+0900', sent], '2026-06-12T00:32:00.000Z'],
  [['date=2019', sent], '2026-12-30T10:00:00.000Z'],
  [['date=2026-06-12T09:32:00+0900'], '2026-06-12T00:32:00.000Z'],
  [['date=2019'], undefined],
  [[], undefined],
])('a film that says %j was recorded at %s', async (tags, time) => {
  const said = tags.flatMap((tag) => ['-metadata', tag])
  const picture = '-v error -f lavfi -i color=size=16x16:duration=0.1'.split(' ')
  // A pipe can't be rewound to fill in the index afterwards, so an empty one is written first.
  const output = '-movflags empty_moov+use_metadata_tags -f mov pipe:1'.split(' ')
  const film = execFileSync(ffmpeg.path, [...picture, ...said, ...output])
  const moment = await recordingTime(new Input({ source: new BufferSource(film), formats: ALL_FORMATS }))
  expect(moment && new Date(moment).toISOString()).toBe(time)
})
