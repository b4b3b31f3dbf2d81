/** A number from 0 to 1 that looks like chance, and is the same every time. `way` tells one use from another. */
export const scattered = (index: number, way: number) =>
  Math.abs(Math.sin((index + 1) * 12.9898 + way * 78.233) * 43758.5453) % 1
