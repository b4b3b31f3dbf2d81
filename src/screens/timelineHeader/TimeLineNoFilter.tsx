interface TimeLineNoFilterProps {
  /** `failed`: it is not known what the filter would let through. */
  state: 'searching' | 'found' | 'failed'
}

/** Stands where a filter lets nothing through. */
export const TimeLineNoFilter = (_: TimeLineNoFilterProps) => null
