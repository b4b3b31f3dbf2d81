/**
 * A mutex for work that must not overlap: each piece waits for the one before. Calls made while a piece waits share
 * it; one that has begun may have asked the server too early for them.
 */
export function inTurn() {
  let latest: Promise<unknown> = Promise.resolve()

  return <Result>(work: () => Promise<Result>): (() => Promise<Result>) => {
    let waiting: Promise<Result> | undefined
    const begin = () => {
      waiting = undefined
      return work()
    }
    return () => {
      if (waiting) return waiting
      waiting = latest.then(begin, begin)
      latest = waiting
      return waiting
    }
  }
}
