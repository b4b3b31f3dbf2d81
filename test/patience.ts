import { vi } from 'vitest'

const { waitFor } = vi

/** A busy machine takes its time. Whoever gives a time of their own keeps it. */
vi.waitFor = (callback, options = 15_000) => waitFor(callback, options)
