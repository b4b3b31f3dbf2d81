/*
 * Registers a face with the browser for each family and script, and works out which of these faces
 * the text of an element needs. Both go by the same tables: `faces` ties a family to one weight
 * and a set of files, `ranges` says which letters each file is for. `loadFonts` hands them to the
 * document, while `fontsFor` reads computed styles and text and gives back rules with the files
 * written into them.
 */
import { dataUrl } from '../browser/dataUrl'

const upright = {
  latin: require('@fontsource-variable/montserrat/files/montserrat-latin-wght-normal.woff2'),
  latinExt: require('@fontsource-variable/montserrat/files/montserrat-latin-ext-wght-normal.woff2'),
  vietnamese: require('@fontsource-variable/montserrat/files/montserrat-vietnamese-wght-normal.woff2'),
  cyrillic: require('@fontsource-variable/montserrat/files/montserrat-cyrillic-wght-normal.woff2'),
  cyrillicExt: require('@fontsource-variable/montserrat/files/montserrat-cyrillic-ext-wght-normal.woff2'),
  // Montserrat has no Hebrew or Arabic letters. Without a font for them, every weight would look the same.
  hebrew: require('@fontsource-variable/rubik/files/rubik-hebrew-wght-normal.woff2'),
  arabic: require('@fontsource-variable/rubik/files/rubik-arabic-wght-normal.woff2'),
}
const italic = {
  latin: require('@fontsource-variable/montserrat/files/montserrat-latin-wght-italic.woff2'),
  latinExt: require('@fontsource-variable/montserrat/files/montserrat-latin-ext-wght-italic.woff2'),
  vietnamese: require('@fontsource-variable/montserrat/files/montserrat-vietnamese-wght-italic.woff2'),
  cyrillic: require('@fontsource-variable/montserrat/files/montserrat-cyrillic-wght-italic.woff2'),
  cyrillicExt: require('@fontsource-variable/montserrat/files/montserrat-cyrillic-ext-wght-italic.woff2'),
  hebrew: require('@fontsource-variable/rubik/files/rubik-hebrew-wght-italic.woff2'),
  arabic: require('@fontsource-variable/rubik/files/rubik-arabic-wght-italic.woff2'),
}

/**
 * The keys are those of the file tables, since a script's name looks up both its file and its
 * range. `isInRange` reads these too: it splits at a comma with a space and drops two characters,
 * so each part has to keep this form.
 */
const ranges: Record<keyof typeof upright, string> = {
  latin: 'U+0000-00FF, U+0131, U+0152-0153, U+02BB-02BC, U+02C6, U+02DA, U+02DC, U+2000-206F, U+20AC, U+2122',
  latinExt: 'U+0100-0130, U+0132-0151, U+0154-02BA, U+1E00-1E9F, U+20A0-20AB, U+20AD-20C0',
  vietnamese: 'U+1EA0-1EF9',
  cyrillic: 'U+0301, U+0400-045F, U+0490-0491, U+04B0-04B1, U+2116',
  cyrillicExt: 'U+0460-048F, U+0492-04AF, U+04B2-052F',
  hebrew: 'U+0590-05FF, U+FB1D-FB4F',
  arabic: 'U+0600-06FF, U+0750-077F, U+FB50-FDFF, U+FE70-FEFC',
}

const faces: [family: string, weight: string, files: typeof upright][] = [
  ['Montserrat', '400', upright],
  ['MontserratLight', '300', upright],
  ['MontserratMedium', '500', upright],
  ['MontserratSemiBold', '600', upright],
  ['MontserratBold', '700', upright],
  ['MontserratExtraBold', '800', upright],
  ['MontserratBlack', '900', upright],
  ['MontserratItalic', '400', italic],
  ['MontserratMediumItalic', '500', italic],
  ['MontserratSemiBoldItalic', '600', italic],
]

/**
 * One variable font serves every face: a family that offers a single weight shows just that one. A script's file
 * is fetched when the first of its letters is shown; the one most texts begin with comes at once.
 */
export async function loadFonts() {
  for (const [family, weight, files] of faces) {
    for (const script of Object.keys(files) as (keyof typeof files)[]) {
      const source = `url(${files[script]})`
      // The single weight pins the variable font: `MontserratBold` is drawn at 700 from the same
      // file that gives `MontserratLight` its 300.
      document.fonts.add(new FontFace(family, source, { weight, unicodeRange: ranges[script] }))
    }
  }
  // Without a text of its own, `load` asks for a space, U+0020, which only the latin range holds.
  // So one file is waited for, not seven.
  await document.fonts.load('16px MontserratSemiBold')
}

interface Face {
  family: string
  /** Needs nothing from elsewhere. */
  rule: string
  /** One that is written in it. */
  letter: string
}

/** The faces that the texts of an element are written in. */
export function fontsFor(element: HTMLElement): Promise<Face[]> {
  // `querySelectorAll` gives only what lies inside, so the element itself is put first.
  const families = new Set([element, ...element.querySelectorAll('*')].map((part) => getComputedStyle(part).fontFamily))
  // Spreading splits by code points, so a letter made of two UTF-16 units stays whole. A text
  // without letters or digits leads to an empty result.
  const letters = [...(element.textContent ?? '')].filter((letter) => /[\p{L}\p{N}]/u.test(letter))
  const scripts = (Object.keys(ranges) as (keyof typeof upright)[]).flatMap((script) => {
    // The first match stands for its script: "Paul Жук" gives P for latin and Ж for cyrillic.
    const letter = letters.find((each) => isInRange(each, ranges[script]))
    return letter ? { script, letter } : []
  })
  // Names are compared whole, so `MontserratBold` does not bring in `Montserrat`. Two families and
  // two scripts give four faces.
  return Promise.all(
    faces
      .filter(([family]) => [...families].some((used) => used.split(/["', ]+/).includes(family)))
      .flatMap(([family, weight, files]) =>
        scripts.map(async ({ script, letter }) => {
          const source = await dataUrl(files[script])
          const rule = `@font-face{font-family:${family};font-weight:${weight};unicode-range:${ranges[script]};src:url(${source})}`
          return { family, rule, letter }
        }),
      ),
  )
}

const isInRange = (letter: string, range: string) =>
  range.split(', ').some((part) => {
    // "U+0131" has no second number, so it begins and ends at 0x131; "U+0000-00FF" runs from 0 to
    // 255, both included.
    const [first = 0, last = first] = part
      .slice(2)
      .split('-')
      .map((code) => Number.parseInt(code, 16))
    const code = letter.codePointAt(0) ?? 0
    return first <= code && code <= last
  })
