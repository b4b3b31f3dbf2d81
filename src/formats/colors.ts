const eachChannel = (color: string, change: (value: number) => number) =>
  color.replace(/[\da-f]{2}/gi, (channel) =>
    Math.min(255, Math.max(0, Math.round(change(Number.parseInt(channel, 16)))))
      .toString(16)
      .padStart(2, '0'),
  )

/** Takes a colour such as "#a778ec" some percent of the way to black. */
export const darkenHexColor = (color: string, percent: number) =>
  eachChannel(color, (value) => value - (value * percent) / 100)

/** Takes it some percent of the way to white. */
export const lightenHexColor = (color: string, percent: number) =>
  eachChannel(color, (value) => value + ((255 - value) * percent) / 100)

/** Gradient stops such as "50%" as the shared background draws them: over twice the length. */
export const convertToCorrectLocations = (stops: readonly (string | number)[]) =>
  stops.map((stop) => Number.parseFloat(String(stop)) / 200)
