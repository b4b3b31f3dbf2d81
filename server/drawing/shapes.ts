/** The light that falls on everything painted here: from the upper left, with a violet shade on the other side. */
export const sharedLight = `<defs>
  <radialGradient id="lit" cx=".33" cy=".2" r=".8">
    <stop offset="0" stop-color="#fff" stop-opacity=".5"/><stop offset=".7" stop-color="#fff" stop-opacity="0"/>
  </radialGradient>
  <radialGradient id="shaded" cx=".38" cy=".3" r=".85">
    <stop offset=".5" stop-color="#3d1450" stop-opacity="0"/><stop offset="1" stop-color="#3d1450" stop-opacity=".34"/>
  </radialGradient>
  <radialGradient id="ground"><stop offset="0" stop-color="#2a1140" stop-opacity=".42"/>
    <stop offset=".55" stop-color="#2a1140" stop-opacity=".2"/><stop offset="1" stop-color="#2a1140" stop-opacity="0"/>
  </radialGradient>
  <radialGradient id="glow"><stop offset="0" stop-color="#fff6d8" stop-opacity=".95"/>
    <stop offset=".35" stop-color="#ffe9a8" stop-opacity=".45"/><stop offset="1" stop-color="#ffe9a8" stop-opacity="0"/>
  </radialGradient>
  <radialGradient id="blush"><stop offset="0" stop-color="#ff6f91" stop-opacity=".5"/>
    <stop offset="1" stop-color="#ff6f91" stop-opacity="0"/>
  </radialGradient>
  <radialGradient id="lid"><stop offset=".72" stop-color="#eab9a8"/><stop offset="1" stop-color="#eab9a8" stop-opacity="0"/></radialGradient>
</defs>`

/** A rounded body of one colour under the shared light. */
export const soft = (path: string, colour: string) =>
  [colour, 'url(#shaded)', 'url(#lit)'].map((fill) => `<path d="${path}" fill="${fill}"/>`).join('')

/**
 * Two half arcs, because an arc that ends where it starts is not drawn. The path begins at the
 * leftmost point and is closed, so it can be filled or joined to others. Without ry it is a
 * circle.
 */
export const ellipse = (x: number, y: number, rx: number, ry = rx) =>
  `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0z`

export const ball = (x: number, y: number, rx: number, ry: number, colour: string) =>
  soft(ellipse(x, y, rx, ry), colour)

/** An arm, a leg, a rope: a thick line, lighter towards the light. */
export function limb(path: string, width: number, colour: string) {
  // Part is the share of the full width. The thinner the line, the further it moves to the upper
  // left: at a width of 10, a part of 0.66 shifts by about -0.75 and -0.54.
  const line = (part: number, stroke: string, opacity: number) =>
    `<path d="${path}" stroke="${stroke}" stroke-opacity="${opacity}" stroke-width="${width * part}" transform="translate(${(part - 1) * width * 0.22} ${(part - 1) * width * 0.16})"/>`
  // The full line is darkened first, then narrower lines bring the colour back and the narrowest
  // add white. Their faint layers add up towards the middle, which makes the limb look round.
  return `<g fill="none" stroke-linecap="round" stroke-linejoin="round">${line(1, colour, 1)}${line(1, '#3d1450', 0.17)}
    ${[0.9, 0.78, 0.66].map((part) => line(part, colour, 0.45)).join('')}${[0.54, 0.42, 0.3, 0.18].map((part) => line(part, '#fff', 0.07)).join('')}</g>`
}

/** What keeps things from floating. */
export const shadow = (x: number, y: number, rx: number, ry = rx * 0.22) =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="url(#ground)"/>`

/**
 * The content is scaled first, then turned around its own 0, 0, and last moved to x, y. The scale
 * has to stand in the opening tag of the group, where withSprites reads it to choose the
 * resolution of the drawings inside.
 */
export const at = (x: number, y: number, scale: number, content: string, turn = 0) =>
  `<g transform="translate(${x} ${y})${turn ? ` rotate(${turn})` : ''} scale(${scale})">${content}</g>`
