/*
 * Checks how products are offered and recommended, mostly by asking the API as a certain user. All
 * tests share one service, which is emptied before each of them and gets a mother with one child,
 * Mia. Recommendations come about by filling cards of milestone albums, and are then counted in
 * the three places where they show up: the recommended products, the recommendation list and the
 * mailbox.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { createAsk } from '../../test/askAs.ts'
import { createUser } from '../accounts/users.ts'
import type { Row } from '../data/database.ts'
import { createService } from '../service.ts'
import { defaultSettings } from '../settings.ts'
import { acceptInvitation, invite } from '../subjects/invitees.ts'
import { createSubject } from '../subjects/subjects.ts'
import { products } from './products.ts'

const service = createService()
const { db, settings } = service
const ask: (...question: Parameters<ReturnType<typeof createAsk>>) => Promise<any> = createAsk(service)
afterAll(() => service.close())

let mother: Row
let mia: Row

beforeEach(() => {
  service.clear()
  // The last test sets the number of products to 30. The defaults are copied into the same object,
  // since the service and this file both hold on to it.
  Object.assign(settings, defaultSettings)
  mother = createUser(db, { email: 'mother@brisvale.test' })
  mia = createSubject(db, { userUid: mother.uid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
})

/**
 * Mia's Timeline is looked up at the time of the call, so the default follows the child that
 * beforeEach has just created.
 */
const cardOf = (milestone: string, timelineUid = mia.timelineUid): string =>
  db.get`
    SELECT albumCards.uid FROM albumCards JOIN albums ON albums.uid = albumUid
    WHERE timelineUid = ${timelineUid} AND albumCards.milestone = ${milestone}`?.uid

/**
 * The Timeline sent along is Mia's even when the card is another child's. That does no harm to the
 * recommendation, as recommendFor finds the owner through the card alone.
 */
async function fill(user: Row, albumCollectionUid: string, texts = ['She laughed.']) {
  const entry = { type: 'brisvale:journal', date: '2026-01-01', tags: [], shouldCopyToTimeline: 0 }
  const content = texts.map((journalText, mediaOrder) => ({ ...entry, journalText, mediaOrder }))
  const added = await ask(
    user,
    'mutation ($inputData: UploadBrisvaleContentGraphqlV2!) { uploadBrisvaleContentV3(inputData: $inputData) { uid } }',
    { inputData: { albumCollectionUid, timelineUid: mia.timelineUid, content } },
  )
  // Without this, an upload that failed would look like a card that rightly brought no product.
  expect(added).toHaveLength(texts.length)
}

/**
 * A limit of 0 asks for everything from the offset on. Hidden products are in this list too,
 * marked by isHidden.
 */
const forYou = async (user: Row, inputData = { limit: 0, offset: 0 }): Promise<Row[]> => {
  const question = `query ($inputData: GetRecommendedListArgsGraphql!) {
    getRecommendedAdsProductsList(inputData: $inputData) { data { uid isSeen isHidden } }
  }`
  return (await ask(user, question, { inputData })).data
}
const listed = (user: Row): Promise<Row[]> => ask(user, '{ getProductRecommendationList { uid subjectName } }')
const mailbox = (user: Row): Promise<Row[]> =>
  ask(
    user,
    '{ getEventForAccountHistory(queryData: { types: ["album_ad"], limit: 0, skip: 0 }) { isSeen subjectName } }',
  )
/**
 * The order matters when reading the expectations: hidden products count in the first number but
 * not in the other two, and the third is 0 for whoever wants no recommendations.
 */
const everywhere = async (user: Row) => [
  (await forYou(user)).length,
  (await listed(user)).length,
  (await mailbox(user)).length,
]

test('a card that gets its first item brings its owner one product, whoever filled it', async () => {
  const aunt = createUser(db, { email: 'aunt@brisvale.test' })
  const invitation = { timelineUid: mia.timelineUid, createdBy: mother.uid, name: 'Lea', permissionType: 'contributor' }
  acceptInvitation(db, invite(db, { ...invitation, isOnlyTimeline: 0 }).token, aunt.uid)
  // Subscribed before the card is filled, so that the event is awaited from the start.
  const heard = service.events.subscribe(mother.uid, 'recommended').next()

  await fill(aunt, cardOf('firsts.tooth'), ['There it is!', 'And it bites.'])
  // The card has its recommendation already, so this brings no second one. The product is the
  // treasures because they suit the album "firsts".
  await fill(mother, cardOf('firsts.tooth'))
  expect(await forYou(mother)).toMatchObject([{ uid: 'treasures', isSeen: 0, isHidden: 0 }])
  expect(await listed(mother)).toMatchObject([{ uid: 'treasures', subjectName: 'Mia' }])
  expect(await mailbox(mother)).toMatchObject([{ isSeen: 0, subjectName: 'Mia' }])
  expect((await heard).value).toBe('treasures')
  expect(await everywhere(aunt)).toEqual([0, 0, 0])
})

test('nothing is advertised for a pregnancy, for cards with names of their own, or to those who want none', async () => {
  const expected = createSubject(db, { userUid: mother.uid, type: 'child', name: 'Peanut', birthday: '2999-01-01' })
  for (const card of ['waiting.firstScan', 'ready.room']) await fill(mother, cardOf(card, expected.timelineUid))
  const own = db.get`SELECT albumUid FROM albumCards WHERE uid = ${cardOf('firsts.smile')}`
  // The card goes into the album of a first smile, which is not a quiet one. Only its missing
  // milestone can keep it from bringing a product.
  db.run`INSERT INTO albumCards (uid, albumUid, name, position, createdAt, updatedAt) VALUES ('own', ${own?.albumUid}, 'At the hospital', 0, '', '')`
  await fill(mother, 'own')
  expect(await everywhere(mother)).toEqual([0, 0, 0])

  await fill(mother, cardOf('firsts.laugh'))
  const prefer = (isProductRecommendationsActivated: number) =>
    ask(
      mother,
      'mutation ($inputData: PreferencesSettingsUpdateGraphql!) { updatePreferencesSettingsV3(inputData: $inputData) { lang } }',
      { inputData: { isProductRecommendationsActivated } },
    )
  // The row in mother was read before the preference changed and still holds the old value, so the
  // user is read anew for each question.
  const current = () => db.get`SELECT * FROM users WHERE uid = ${mother.uid}` as Row
  await prefer(0)
  await fill(current(), cardOf('firsts.tooth'))
  expect(await mailbox(current())).toEqual([])
  // The product from the first laugh is still listed but counts as seen, and the tooth has added
  // none. Switching the preference back on brings that one message back to the mailbox.
  expect(await forYou(current())).toMatchObject([{ isSeen: 1 }])
  await prefer(1)
  expect(await mailbox(current())).toHaveLength(1)
})

test('a recommendation goes with its card, its album and its Timeline, and does not come again', async () => {
  // Three cards from three albums, so that each deletion below takes away exactly one
  // recommendation: first a card, then an album, then the child with the Timeline.
  const cards = ['firsts.tooth', 'yummy.spoon', 'months.month1'].map((milestone) => cardOf(milestone))
  for (const card of cards) await fill(mother, card)
  expect(await everywhere(mother)).toEqual([3, 3, 3])
  db.run`UPDATE albumCards SET deletedAt = 'now' WHERE uid = ${cards[0]}`
  expect(await everywhere(mother)).toEqual([2, 2, 2])
  db.run`UPDATE albums SET deletedAt = 'now' WHERE uid = (SELECT albumUid FROM albumCards WHERE uid = ${cards[1]})`
  expect(await everywhere(mother)).toEqual([1, 1, 1])
  db.run`DELETE FROM subjects WHERE uid = ${mia.uid}`
  expect(await everywhere(mother)).toEqual([0, 0, 0])

  const ben = createSubject(db, { userUid: mother.uid, type: 'child', name: 'Ben', birthday: '2025-03-05' })
  const all = db.all`
    SELECT albumCards.uid FROM albumCards JOIN albums ON albums.uid = albumUid
    WHERE timelineUid = ${ben.timelineUid} AND albums.milestone NOT IN ('waiting', 'bump', 'ready') LIMIT 15`
  for (const { uid } of all) await fill(mother, uid)
  // Fifteen cards are more than the 12 products. Three were recommended for Mia and still count as
  // known, so Ben's cards bring the other 9 and the rest of the cards find nothing left.
  expect(await forYou(mother)).toHaveLength(products.length - 3)
  const achievements = await ask(mother, '{ getAccountAchievementsV3(query: {}) { action isDone rewardQuantity } }')
  expect(achievements.find(({ action }: Row) => action === 'finds')).toMatchObject({ isDone: 1, rewardQuantity: 0 })
})

test('what somebody hides stays hidden everywhere until they reveal it, and is nobody else’s', async () => {
  await fill(mother, cardOf('firsts.tooth'))
  await fill(mother, cardOf('yummy.spoon'))
  const toggle = (user: Row) => ask(user, 'mutation { toggleAdsProductVisibility(adsProductsUuid: "treasures") }')
  // The father has no recommendation of his own, so his toggle matches no row and leaves the
  // mother's alone.
  await toggle(createUser(db, { email: 'father@brisvale.test' }))
  expect(await everywhere(mother)).toEqual([2, 2, 2])
  await toggle(mother)
  expect(await everywhere(mother)).toEqual([2, 1, 1])
  await toggle(mother)
  expect(await everywhere(mother)).toEqual([2, 2, 2])

  // The newest comes first: the spoon brought the picnic, the tooth before it the treasures.
  // Skipping one therefore gives the treasures, and marking them as seen changes the second entry.
  expect(await forYou(mother, { limit: 1, offset: 1 })).toMatchObject([{ uid: 'treasures' }])
  await ask(mother, 'mutation { markAdsProductsAsSeen(adsProductsUuids: ["treasures"]) }')
  expect((await forYou(mother)).map(({ isSeen }) => isSeen)).toEqual([0, 1])
})

test('as many products are offered as there are to be, each under an id of its own', async () => {
  settings.products = 30
  const page = async (offset: number): Promise<Row[]> => {
    const question = `query ($inputData: GetListAdsProductsArgsGraphql!) {
      getAdsProductsList(inputData: $inputData) { data { uid order background } }
    }`
    return (await ask(mother, question, { inputData: { limit: 20, offset } })).data
  }
  // Pages of 20 starting at 0 and 20 give 20 and 10 products. Only the first has a picture behind
  // it instead of a colour.
  const all = [...(await page(0)), ...(await page(20))]
  expect(new Set(all.map(({ uid }) => uid)).size).toBe(30)
  expect(all.map(({ order }) => order)).toEqual(all.map((_, i) => i))
  expect(all.filter(({ background }) => !background.startsWith('#'))).toEqual([all[0]])
})
