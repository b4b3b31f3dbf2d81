/*
 * Answers the queries and changes that concern the signed-in user: settings, profile, devices,
 * feedback, tips and the end of the account. Changes to the user's row are followed by a fresh
 * read through userOf, because the row in the context dates from before the change. User and
 * Account are two views of the same row: User hands it on unchanged, and Account takes its own id
 * from it and works out gems and used space when they are asked for.
 */
import { TipNameEnum } from '../../src/store/enums.ts'
import { Refusal } from '../api/refusal.ts'
import type { Database, Row } from '../data/database.ts'
import type { Resolvers } from '../generated.ts'
import { languageFrom } from '../languages.ts'
import { choosePicture, pictureOf, pictureSlot } from '../media/pictures.ts'
import { usedMegabytes } from '../media/space.ts'
import { now } from '../time.ts'
import { gemsOf } from './gems.ts'
import { maxReferralRewardGems, rewardForReferralGems } from './referrals.ts'
import { deleteUser, longestNickname, userOf } from './users.ts'

/** The names of the tips that the app gives until somebody has had enough of them. */
const alerts: string[] = Object.values(TipNameEnum)

/** The signed-in user, their preferences and what the app remembers of them. */
export const account: Resolvers = {
  Query: {
    meV4: (_, __, { user }) => user,
    getClientConfig: (_, __, { settings }) => ({ rnoas: Number(settings.askAppleNames) }),
    // The names come from the enum and not from the table, so a tip that the user has never
    // handled is listed too, with the defaults of alertOf.
    getAlertListV2: (_, __, { db, user }) => alerts.map((name) => alertOf(db, user, name)),
  },

  Mutation: {
    updatePreferencesSettingsV3(_, { inputData }, { db, user }) {
      const { measurement_metric, lang, isBrisvaleIndicationActivated, isProductRecommendationsActivated, ...others } =
        inputData
      others satisfies Record<string, never> // a setting that is not written below does not compile
      // Where the input holds null, coalesce keeps the stored value, so a request can change one
      // setting and leave the rest alone. It follows that null cannot clear a setting, while false
      // is a value like any other and gets written.
      db.run`
        UPDATE users SET measurement_metric = coalesce(${measurement_metric}, measurement_metric),
          lang = coalesce(${languageFrom(lang)}, lang),
          isBrisvaleIndicationActivated = coalesce(${isBrisvaleIndicationActivated}, isBrisvaleIndicationActivated),
          isProductRecommendationsActivated =
            coalesce(${isProductRecommendationsActivated}, isProductRecommendationsActivated)
        WHERE uid = ${user.uid}`
      return userOf(db, user.uid)
    },

    updatePushNotificationSettingsV3(_, { inputData }, { db, user }) {
      const { on_album_upload, on_comments, on_likes, on_timeline_upload, upload_reminders, ...others } = inputData
      others satisfies Record<string, never>
      // Works like the preferences above: null leaves a column as it is. A new setting has to be
      // taken out of the input by name and added here, or the check on the remaining fields fails
      // to compile.
      db.run`
        UPDATE users SET on_album_upload = coalesce(${on_album_upload}, on_album_upload),
          on_comments = coalesce(${on_comments}, on_comments), on_likes = coalesce(${on_likes}, on_likes),
          on_timeline_upload = coalesce(${on_timeline_upload}, on_timeline_upload),
          upload_reminders = coalesce(${upload_reminders}, upload_reminders)
        WHERE uid = ${user.uid}`
      return userOf(db, user.uid)
    },

    // Two mutations with different inputs end in the same helper, so one length limit holds for
    // both.
    updateUserProfileV2: (_, { updateUserProfile }, { db, user }) => rename(db, user, updateUserProfile.nickname),
    changeNicknameV2: (_, { nickname }, { db, user }) => rename(db, user, nickname),

    changeUserAvatarV2(_, { inputData }, context) {
      const { db, user } = context
      const choice = { avatarUid: inputData?.mediaUid, photo: inputData?.media }
      // The choice may name existing media or bring a photo. choosePicture gets both, along with
      // the present picture, and what it returns is stored as the new one.
      db.run`UPDATE users SET mediaUid = ${choosePicture(context, choice, user.mediaUid)} WHERE uid = ${user.uid}`
      return userOf(db, user.uid)
    },

    setCountryCode(_, { countryCode }, { db, user }) {
      db.run`UPDATE users SET countryCode = ${countryCode} WHERE uid = ${user.uid}`
      return true
    },

    addDeviceTokenV2(_, { inputData }, { db, session }) {
      // A row that clashes on a unique key is replaced, so registering again does not fail.
      db.run`INSERT OR REPLACE INTO devices VALUES (${inputData.device_token}, ${session})`
      return inputData
    },

    // Accepts the call and stores nothing.
    saveAnalyticsData: () => true,

    recordFTUEstepV2(_, { inputData: { step, payload } }, { db, user }) {
      const { lastInsertRowid } =
        db.run`INSERT INTO ftueLogs (userUid, step, payload) VALUES (${user.uid}, ${step}, ${payload})`
      // The number that the database gave the new row serves as the id, turned into text.
      return { uid: String(lastInsertRowid), step, payload }
    },

    createFeedback(_, { inputData: { stars, comment } }, { db, user }) {
      db.run`INSERT INTO feedback VALUES (${user.uid}, ${stars}, ${comment}, ${now()})`
      return { stars, comment }
    },

    handleAlertV2(_, { inputData }, { db, user }) {
      const { accountAlertUid: name, showAgainFlag, shouldIncrementShownCounter } = inputData
      // Names outside the enum are turned down before the write, so this mutation adds no rows
      // that getAlertListV2 would never show.
      if (!alerts.includes(name)) throw new Refusal('There is no such alert')
      // One number serves both branches of the statement below. On a first insert the counter
      // starts at 1 or 0; on a later call it is added to what is stored, so 3 becomes 4 with the
      // flag and stays 3 without it. showAgain is overwritten either way.
      const shown = shouldIncrementShownCounter ? 1 : 0
      db.run`
        INSERT INTO accountAlerts VALUES (${user.uid}, ${name}, ${showAgainFlag}, ${shown})
        ON CONFLICT DO UPDATE SET showAgain = excluded.showAgain, shownCounter = shownCounter + excluded.shownCounter`
      return alertOf(db, user, name)
    },

    deleteAccount(_, __, context) {
      deleteUser(context, context.user.uid)
      context.filming.dropDeleted()
      return true
    },
  },

  User: {
    is_confirmed: (user) => user.isConfirmed,
    referralLink: (user, _, { origin }) => `${origin}/ref/${user.referralCode}`,
    // The double negation makes a real boolean of a stored 0, 1 or null.
    hasVisitedAdsTab: (user) => !!user.hasVisitedAdsTab,
    allowBookPrinting: (user) => !!user.allowBookPrinting,
    // The same limits for everybody, in seconds.
    limitations: () => ({ videoSec: 60, audioSec: 180 }),
    ftue_logs: (user, _, { db }) => db.all`SELECT step, payload FROM ftueLogs WHERE userUid = ${user.uid} ORDER BY id`,
    media: pictureOf,
    account: (user) => user,
  },

  UserProfile: { media: pictureSlot },

  Account: {
    // An account has an id of its own, apart from the uid of the user by which the tables are
    // searched.
    uid: (user) => user.accountUid,
    gems: (user, _, { db }) => gemsOf(db, user.uid),
    // The allowance is a setting of the whole service and does not differ between users.
    givenMemory: (_, __, { settings }) => settings.storageMb,
    total_taken_memory: (user, _, { db }) => usedMegabytes(db, user.uid),
    rewardForReferralGems: () => rewardForReferralGems,
    maxReferralRewardGems: () => maxReferralRewardGems,
  },
}

function rename(db: Database, user: Row, nickname: string) {
  // A name of exactly the longest length still passes. Length counts UTF-16 units, so many emoji
  // count as two or more. Storing a name also clears the mark of a default one.
  if (nickname.length > longestNickname) throw new Refusal('The name is too long')
  db.run`UPDATE users SET nickname = ${nickname}, isDefaultNickname = 0 WHERE uid = ${user.uid}`
  return userOf(db, user.uid)
}

/**
 * Both the list and handleAlertV2 answer through this, so a tip has the same shape and id in each.
 * No row means that the tip was never handled: it may be shown and has been shown 0 times. The ??
 * matters for showAgain, as a stored 0 has to survive; with || a dismissed tip would come back.
 */
function alertOf(db: Database, user: Row, name: string) {
  const known = db.get`SELECT * FROM accountAlerts WHERE userUid = ${user.uid} AND name = ${name}`
  return {
    uid: `${user.accountUid} ${name}`,
    alert: { uid: name, name, type: 'tooltip' },
    showAgain: known?.showAgain ?? 1,
    shownCounter: known?.shownCounter ?? 0,
  }
}
