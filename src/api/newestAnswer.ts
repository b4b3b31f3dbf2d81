/**
 * For refreshes that can overlap. An answer is kept unless one that was asked for later has come before it: that one
 * knows more.
 */
export function newestAnswer() {
  let asked = 0
  let answered = 0
  return async <T>(ask: () => Promise<T>, keep: (answer: T) => void): Promise<T> => {
    const turn = ++asked
    const answer = await ask()
    if (turn > answered) {
      answered = turn
      keep(answer)
    }
    return answer
  }
}
