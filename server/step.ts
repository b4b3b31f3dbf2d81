/** Says what somebody has to wait for, and when it is done how long that took. */
export async function step<T>(what: string, work: Promise<T>): Promise<T> {
  const started = Date.now()
  process.stdout.write(`  ${what} … `)
  try {
    return await work
  } finally {
    process.stdout.write(`${Math.ceil((Date.now() - started) / 1000)} s\n`)
  }
}
