/** Where the arms of those who sit go from their shoulders. */
export const arms = {
  rest: 'M-21 48C-33 55 -33 65 -25 68M21 48C33 55 33 65 25 68',
  hug: 'M-21 48C-37 57 -33 69 -18 68M21 48C37 57 33 69 18 68',
  up: 'M-20 48C-36 52 -46 46 -51 36M20 48C36 52 46 46 51 36',
  wave: 'M-21 48C-33 55 -33 65 -25 68M20 48C36 52 46 46 51 36',
  cheeks: 'M-22 49C-43 52 -48 42 -42 30M22 49C43 52 48 42 42 30',
}

export type ArmPose = keyof typeof arms
