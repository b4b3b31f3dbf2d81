import type { Context } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
import { permissionsOf } from '../subjects/permissions.ts'
import { now } from '../time.ts'
import { type Goal, goals } from './goals.ts'

/**
 * Writes down what somebody has reached by now, and tells their devices. Everything they do themselves ends here; who
 * changes something for somebody else, such as accepting their invitation, calls it for them.
 */
export function noteAchievements({ db, events }: Pick<Context, 'db' | 'events'>, userUid: string) {
  const reached = reachedBy(db, userUid)
  const done = goalsFor(db, userUid).filter(
    ({ key, count, destination }) => !reached.has(key) && count(db, userUid, destination) >= destination,
  )
  for (const { key } of done) {
    db.run`INSERT INTO achievements (userUid, goal, reachedAt) VALUES (${userUid}, ${key}, ${now()})`
  }
  if (done.length) events.publish(userUid, 'achieved', done.length)
}

/** Nobody is asked for what they may not do: those who only follow a Timeline have less to reach. */
export function goalsFor(db: Database, userUid: string): readonly Goal[] {
  const open = Object.values(permissionsOf(db, userUid))
  const parent = db.get`
    SELECT isProductRecommendationsActivated FROM subjects JOIN users ON users.uid = userUid WHERE userUid = ${userUid}`
  return goals.filter(({ takes }) => {
    if (takes === 'own Timeline') return !!parent
    if (takes === 'recommendations') return !!parent?.isProductRecommendationsActivated
    return open.some((words) => words.includes(takes))
  })
}

/** The records of what somebody has reached, by the key of the goal. */
export const reachedBy = (db: Database, userUid: string) =>
  new Map<string, Row>(
    db.all`SELECT * FROM achievements WHERE userUid = ${userUid}`.map((record) => [record.goal, record]),
  )
