/*
 * Sharp writes tiny JPEGs with chosen Exif tags, and the reader has to find the time in their
 * bytes.
 */
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { exifTime } from './exifTime'

const picture = sharp({ create: { width: 8, height: 8, channels: 3, background: 'white' } }).jpeg()

test('a photo tells when it was taken, not when it was changed', async () => {
  const exif = { IFD0: { DateTime: '2027:01:01 00:00:00' }, IFD2: { DateTimeOriginal: '2019:05:01 09:30:00' } }
  const photo = await picture.clone().withExif(exif).toBuffer()
  expect(exifTime(photo)).toBe('2019-05-01T09:30:00')
  // The first 60 bytes end before the time can be read, which gives undefined instead of an error.
  expect(exifTime(photo.subarray(0, 60))).toBeUndefined()
  expect(exifTime(await picture.toBuffer())).toBeUndefined()
})

// Only a sign, hours and minutes count as a zone. Blanks and "Z" leave the time bare.
test.each([
  ['+09:00', '2019-05-01T09:30:00+09:00'],
  ['-03:30', '2019-05-01T09:30:00-03:30'],
  ['   :  ', '2019-05-01T09:30:00'], // the camera does not know it
  ['Z', '2019-05-01T09:30:00'],
])('a photo whose time zone is "%s" was taken at %s', async (zone, time) => {
  const IFD2 = { DateTimeOriginal: '2019:05:01 09:30:00', OffsetTimeOriginal: zone }
  expect(exifTime(await picture.clone().withExif({ IFD2 }).toBuffer())).toBe(time)
})
