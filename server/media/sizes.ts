import sharp from 'sharp'
import { heicToJpeg } from './heic.ts'

/** What is to be made of one picture. */
export interface PictureJob {
  from: string
  /** Where a JPEG of the whole picture goes, if it is in a format that few devices can show. */
  jpeg?: string
  sizes: { to: string; longest: number; isSquare?: boolean }[]
}

// A drawing of a few lines can take hours to draw. Nobody's photo is one, whatever its name says.
sharp.block({ operation: ['VipsForeignLoadSvg'] })

const longestSeconds = 100

/**
 * Makes the sizes of a picture. This is a program of its own: some pictures take gigabytes of memory to open, and a
 * broken one may take down whoever reads it.
 */
const { from, jpeg, sizes } = JSON.parse(process.argv[2] as string) as PictureJob
if (jpeg) await heicToJpeg(from, jpeg)
await Promise.all(
  sizes.map(({ to, longest, isSquare }) =>
    sharp(jpeg ?? from, { failOn: 'none' })
      .timeout({ seconds: longestSeconds })
      .autoOrient()
      .resize({
        width: longest,
        height: longest,
        fit: isSquare ? 'cover' : 'inside',
        position: 'attention', // keeps the face of a child who does not stand in the middle
        withoutEnlargement: true,
      })
      .flatten({ background: 'white' })
      // Squares are seen small, and hundreds of them come at a time.
      .jpeg({ quality: isSquare ? 70 : 82, progressive: true, mozjpeg: true })
      .toFile(to),
  ),
)
