/*
 * Keeps the state of the measurement form and hands it to the workflows that store it. useEntry
 * supplies the fields, the draft and the question on leaving, and is given either create or edit
 * to run. Both answer with a SavedEntry, whose leave step shows the outcome and moves on. Weight
 * and height stay in kilograms and centimetres throughout, so a change of units alters only how
 * they read.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { hasFailed } from '@/api/failures'
import { requestFailedPopUp } from '@/bridge/popUps'
import { type RootParams, routeIds } from '@/bridge/routes'
import { showToast } from '@/bridge/toasts'
import { type SavedEntry, useEntry } from '@/components/forms/useEntry'
import { useBusy } from '@/components/useBusy'
import { convertDateToStringForSending } from '@/formats/dates'
import { presentDate } from '@/formats/serverClock'
import {
  ERROR_MESSAGE,
  postById,
  StateHelper,
  store,
  UnitSystem,
  type UnsavedEntries,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { hasArrived } from '@/workflows/posts/createPostsOnce'
import {
  bringSavedPosts,
  latestPost,
  notExistingTimelinePostUpdate,
  removedPermissionsUpdate,
} from '@/workflows/updates'
import { sayThatItFailed } from '../form/sayThatItFailed'
import { asKnown, type Measurement } from './values'

/** The measurement on the form, and its way to the Timeline that the editor was opened for. */
export function useMeasurementInfoData(params: RootParams['MeasurementInfo']) {
  const { timelineId, kg, cm, date, editPost = false, postId = '', showTapableToaster = false } = params
  const navigation = useNavigation()
  const unitSystem = useCustomSelector((state) => state.unitSystem)
  const [isChangingUnits, run] = useBusy()
  const [isRefused, setIsRefused] = useState(false)
  // Gives the post as it stands now in the shape of the form. With imperial units, a stored 3.6004
  // and a known 3.61 both read 7 lb 15 oz, so asKnown keeps 3.61.
  const latestMeasurement = async (known: readonly Partial<Measurement>[]) => {
    const post = await latestPost(postId)
    // Passed on as it is, so that a post that could not be had does not become a measurement of
    // zeros.
    if (!post) return post
    const stored = { weight: post.weight ?? 0, height: post.height ?? 0 }
    const measured = asKnown(stored, known, unitSystem)
    return { date: convertDateToStringForSending(post.date), ...measured } satisfies UnsavedEntries['measurement']
  }
  const { fields, changes, draftId, change, question, isSaving, save } = useEntry(
    'measurement',
    routeIds.MeasurementInfo({ params }),
    () => ({
      date: convertDateToStringForSending(date ?? presentDate()),
      weight: kg ?? 0,
      height: cm ?? 0,
    }),
    {
      latest: editPost ? latestMeasurement : undefined,
      // For a new entry whose answer was lost, this looks for a post with the same timeline, date
      // and amounts. An edit is answered with false at once.
      hasArrived: ({ date, weight, height }) =>
        !editPost &&
        hasArrived({ type: 'measurement', timelineId, date: convertDateToStringForSending(date), weight, height }),
    },
  )
  // One of the two is enough to save, and 0 counts as not entered.
  const isEmpty = !fields.weight && !fields.height

  const refused = (explain: () => Promise<void>, leave: () => void): SavedEntry => ({
    result: 'refused',
    // The explanation is awaited, so the screen is left only after it.
    async leave() {
      await explain()
      leave()
    },
  })

  const create = async (): Promise<SavedEntry> => {
    const { date, weight, height } = fields
    const post = await WorkflowRunner.run(['media', 'createMeasurementPost'], {
      draftId,
      content: '',
      date: convertDateToStringForSending(date),
      weight,
      height,
      timelineUid: timelineId,
    })
    // Checked before the general failure because it has an explanation of its own and then leaves
    // the form.
    if (post === ERROR_MESSAGE.FORBIDDEN_RESOURCE) return refused(removedPermissionsUpdate, navigation.goBack)
    if (hasFailed(post)) return sayThatItFailed(post)
    // A filter that is still set could keep the new post out of the Timeline opened next.
    StateHelper.setIn(['filterTimeline'], null)
    const showOnTimeline = async () => {
      await bringSavedPosts()
      navigation.navigate('Timeline', { postId: post.id })
    }
    return { result: 'saved', leave: showOnTimeline }
  }

  const edit = async (): Promise<SavedEntry> => {
    // A date missing from changes is taken from the post in the store, or else from the form. A
    // missing weight or height is handed on as undefined.
    const { date = postById(postId)(store.getState())?.date ?? fields.date, weight, height } = changes
    const result = await WorkflowRunner.run(['media', 'updatePost'], {
      id: postId,
      date: convertDateToStringForSending(date),
      weight,
      height,
      mimetype: 'measurement',
    })
    const openTimeline = () => navigation.navigate('Timeline')
    if (result === ERROR_MESSAGE.POST_NOT_EXIST) return refused(notExistingTimelinePostUpdate, openTimeline)
    if (result === ERROR_MESSAGE.FORBIDDEN_RESOURCE) return refused(removedPermissionsUpdate, openTimeline)
    if (hasFailed(result)) return sayThatItFailed(result)
    const showChanged = async () => {
      await bringSavedPosts()
      // With showTapableToaster the editor goes back to where it was opened, and the toast carries
      // the id of the post. Otherwise the Timeline is given the id itself, and the toast has none.
      if (showTapableToaster) navigation.goBack()
      else navigation.navigate('Timeline', { postId })
      const about = { postId: showTapableToaster ? postId : undefined, context: 5 } as const
      showToast('timelinePostEditedToast', about, { id: 'timelinePostEditedToast' })
    }
    return { result: 'saved', leave: showChanged }
  }

  return {
    unitSystem,
    loading: isSaving || isChangingUnits,
    question,
    measurement: fields as Measurement,
    setMeasurement: (measurement: Measurement) => change(measurement),
    date: new Date(fields.date),
    setDate: (picked: Date) => change({ date: convertDateToStringForSending(picked) }),
    showError: isRefused && isEmpty,
    save() {
      // The message depends on isEmpty as well, so it goes as soon as a wheel gives a value, and
      // returns if both are turned back to 0 before the next save.
      setIsRefused(isEmpty)
      if (!isEmpty) save(editPost ? edit : create)
    },
    /** The units belong to the account: the whole app follows. */
    onChangeUnit: () =>
      run(async () => {
        // Units that are not known yet switch to imperial, which fits fieldsOf: until then it
        // shows the metric ones.
        const measurement_metric = unitSystem === UnitSystem.IMPERIAL ? UnitSystem.METRIC : UnitSystem.IMPERIAL
        if (!(await WorkflowRunner.run(['media', 'updatePreferencesSettings'], { measurement_metric }))) {
          requestFailedPopUp()
        }
      }),
  }
}
