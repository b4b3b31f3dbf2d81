/** Hears of the left and right arrow keys, as -1 and 1. A phone has none. */
export function useArrowKeys(_isHeard: boolean, _onPress: (step: -1 | 1) => void) {}
