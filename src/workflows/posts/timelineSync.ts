import isEqual from 'fast-deep-equal'
import { request } from '@/api/client'
import { addThumbnailsToPosts, handleMediasCaching } from '@/api/files/mediaFiles'
import { graphql, withFragments } from '@/api/graphql'
import { inTurn } from '@/api/inTurn'
import { whileSignedIn } from '@/api/session/logout'
import { postsSortFunction } from '@/formats/dates'
import {
  everySubject,
  type LatestMeasurement,
  StateHelper,
  store,
  type TimelineFilter,
  type TimelinePost,
} from '@/store'
import { dropArrivedCorrections } from '../arrivedCorrections'
import { lostPlacesAmong } from '../subjects/lostPlaces'
import { timelinesClosedFromNow } from '../subjects/lostSubjects'
import { updateSubjects } from '../updates'
import { showEditedFiles } from '../uploads/editedFiles'
import { keepLostEdit } from '../uploads/lostEdits'
import { queueUnansweredFiles } from '../uploads/unansweredFiles'
import { noteArrivedPosts } from './createPostsOnce'
import { postFields } from './postFields'
import { joinPages, keepKnown, mergePosts } from './postLists'
import { ageOn, asPrompts, promptFields } from './prompts'

const portion = 2000
const page = 500
/** The posts whose pictures are fetched ahead of a full load. */
const seenFirst = 200

const getAllPostsV5 = withFragments(
  graphql(`
    query getAllPostsV5($query: GetAllPostsGraphql!) {
      getAllPostsV5(query: $query) {
        hasNextPortion
        posts {
          ...PostFields
          media {
            albumCollectionsTimeline {
              id: uid
            }
          }
        }
        prompts {
          ...PromptFields
        }
      }
    }
  `),
  postFields,
  promptFields,
)

const getActualDataForAccountV5 = withFragments(
  graphql(`
    query getActualDataForAccountV5($query: QueryActualDataForTimelineGraphqlV3!) {
      getActualDataForAccountV5(query: $query) {
        dirtyTimestamp
        itemCount
        timelines {
          timelineId: timelineUid
          posts {
            ...PostFields
          }
        }
      }
    }
  `),
  postFields,
)

const getLatestMeasurementsV2 = graphql(`
  query getLatestMeasurementsV2($inputData: GetLatestMeasurementsGraphqlV2!) {
    getLatestMeasurementsV2(inputData: $inputData) {
      timelineId: timelineUid
      post {
        id: uid
        weight
        height
        date
      }
    }
  }
`)

const filterTimelineV2 = graphql(`
  query filterTimelineV2($inputData: FilterTimelineGraphql!) {
    filterTimelineV2(inputData: $inputData)
  }
`)

const filterComboViewV2 = graphql(`
  query filterComboViewV2($query: FilterComboViewInputGraphqlV2!) {
    filterComboViewV2(query: $query)
  }
`)

/** A full load on its way, and what syncs brought for its Timeline since it began. */
interface Load {
  timelineId: string
  meanwhile: TimelinePost[]
}

const loads = new Set<Load>()

/** Full loads by their Timelines. What changes after they have begun, syncs bring. */
const arrivals = new Map<string, Promise<boolean>>()

/** Syncs go on from the moment that the one before has left. */
const afterTheOther = inTurn()

/** The posts of every Timeline, kept equal to the server. */
export const timelineSync = {
  /** Loads a Timeline whole, with the prompts for the age of its subject. Calls share a load that is on its way. */
  getAllPosts(timelineId: string) {
    const coming = arrivals.get(timelineId)
    if (coming) return coming
    const arrival = whileSignedIn(loadTimeline(timelineId))
      .catch(() => false)
      .finally(() => arrivals.delete(timelineId))
    arrivals.set(timelineId, arrival)
    return arrival
  },

  /** Brings what changed on every Timeline since the last time. Gives false when that cannot be had. */
  getActualDataForAccount: afterTheOther(() => bringChanges().catch(() => false as const)),

  /** Brings all posts again, as the server shows them by now. If it can't be reached, the next sync does that. */
  getAllDataForAccount: afterTheOther(() => {
    StateHelper.setIn(['lastModifiedTimestamp'], null)
    return bringChanges().catch(() => false as const)
  }),

  /** The ids of the posts that a filter lets through, on one Timeline or on those of a group. */
  async getFilteredPosts({ timelineId, filters = { media_types: [] }, limit, skip, timelines }: Search) {
    const wanted = {
      ...filters,
      since: filters.since && new Date(filters.since).toISOString(),
      until: filters.until && new Date(filters.until).toISOString(),
    }
    try {
      if (timelines) return (await request(filterComboViewV2, { query: { ...wanted, timelines } })).filterComboViewV2
      const inputData = { timelineUid: timelineId, filters: wanted, limit, skip }
      return (await request(filterTimelineV2, { inputData })).filterTimelineV2
    } catch {
      return undefined
    }
  },

  async getLatestMeasurements() {
    const timelines = everySubject().map(({ timelineId }) => timelineId)
    if (!timelines.length) return undefined
    try {
      const answer = await request(getLatestMeasurementsV2, { inputData: { timelineUidIdentifiers: timelines } })
      const latest = answer.getLatestMeasurementsV2.flatMap(({ timelineId, post }) =>
        post ? [[timelineId, post]] : [],
      )
      StateHelper.setIn(['lastMeasurementPostsData'], Object.fromEntries(latest))
      return true
    } catch {
      return undefined
    }
  },
}

interface Search {
  timelineId: string
  filters?: TimelineFilter
  limit: number
  skip: number
  /** Those of the current group. */
  timelines?: string[]
}

async function loadTimeline(timelineId: string) {
  const load: Load = { timelineId, meanwhile: [] }
  const isClosed = timelinesClosedFromNow()
  loads.add(load)
  try {
    const { posts, prompts } = await loadAll(load)
    if (isClosed(timelineId)) return false
    const { media, prompt } = store.getState()
    const list = keepKnown(media?.[timelineId], mergePosts(posts, load.meanwhile))
    StateHelper.setAll({
      media: { ...media, [timelineId]: list },
      prompt: prompts.length ? { ...prompt, [timelineId]: prompts } : prompt,
    })
    await afterSync()
    return true
  } catch {
    return false
  } finally {
    loads.delete(load)
  }
}

async function loadAll(load: Load) {
  const query = { timelineUid: load.timelineId, promptCriteria: { age: ageOn(load.timelineId) } }
  for (;;) {
    load.meanwhile = []
    const pages: TimelinePost[][] = []
    let prompts: ReturnType<typeof asPrompts> | undefined
    let hasNextPortion: boolean
    do {
      const answer = await request(getAllPostsV5, { query: { ...query, offset: pages.length * portion } })
      const { posts, ...rest } = answer.getAllPostsV5
      if (!pages.length) handleMediasCaching(posts.slice(0, seenFirst))
      pages.push(addThumbnailsToPosts({ posts }))
      prompts ??= asPrompts(rest.prompts)
      hasNextPortion = rest.hasNextPortion
    } while (hasNextPortion)
    const posts = [...joinPages(pages).values()]
    if (pages.length > 1 && (await hasSlipped(pages, load))) continue
    // What was added meanwhile has pushed others onto a second page, and some of them may have moved.
    if (posts.length < pages.flat().length) posts.sort(postsSortFunction)
    return { posts, prompts }
  }
}

/**
 * A post that leaves its place on an earlier page draws the first one of the next page there, where nobody looks
 * any more. Such a load has to begin anew.
 */
async function hasSlipped(pages: TimelinePost[][], load: Load) {
  if ((await timelineSync.getActualDataForAccount()) === false) throw new Error('The changes did not arrive')
  const changes = new Map(load.meanwhile.map((post) => [post.id, post]))
  return pages.flat().some(({ id, date }) => {
    const changed = changes.get(id)
    return changed && (changed.deletedAt || changed.date !== date)
  })
}

async function bringChanges() {
  const { changes, dirtyTimestamp } = await fetchChanges(store.getState().lastModifiedTimestamp)
  const state = store.getState()
  let { media, lostPlaces, lastMeasurementPostsData: measurements } = state
  let isMeasurementMissing = false
  let isBirthNews = false

  for (const [timelineId, pages] of changes) {
    const arrived = [...joinPages(pages).values()]
    for (const load of loads) if (load.timelineId === timelineId) load.meanwhile = load.meanwhile.concat(arrived)

    lostPlaces = lostPlacesAmong(arrived, lostPlaces)
    for (const post of arrived) if (post.deletedAt) keepLostEdit(post)
    const hasMeasurement = arrived.some(({ type }) => type === 'measurement')
    const held = media?.[timelineId]
    // A list that holds nothing but changes would pass for a whole Timeline. The full load will bring them.
    if (!held) {
      isMeasurementMissing ||= hasMeasurement
      continue
    }
    isBirthNews ||= arrived.some(({ type }) => type === 'birthday')
    const list = mergePosts(held, arrived)
    if (list !== held) media = { ...media, [timelineId]: list }
    if (hasMeasurement && measurements) measurements = withLatest(measurements, timelineId, list)
  }

  // Together with the posts: a moment that is kept without them would hide them for good.
  const posts = { media, lastMeasurementPostsData: measurements, lastModifiedTimestamp: dirtyTimestamp }
  StateHelper.setAll({ ...posts, lostPlaces })
  await afterSync()
  if (isMeasurementMissing) timelineSync.getLatestMeasurements()
  if (isBirthNews) updateSubjects() // the child has another name or birthday
}

async function afterSync() {
  showEditedFiles()
  await queueUnansweredFiles()
  noteArrivedPosts()
  dropArrivedCorrections()
}

/** What changed since a moment, by Timeline, and the moment from which the next sync has to go on. */
async function fetchChanges(since: string | null) {
  const changes = new Map<string, TimelinePost[][]>()
  let first: { dirtyTimestamp: string; itemCount: number } | undefined
  let offset = 0
  let itemCount: number
  do {
    const answer = await request(getActualDataForAccountV5, {
      query: { lastModifiedTimestamp: since, limit: page, offset },
    })
    const { timelines, ...rest } = answer.getActualDataForAccountV5
    itemCount = rest.itemCount
    first ??= rest // what changes while the pages are turned belongs to the next sync
    if (itemCount < first.itemCount) throw new Error('A Timeline was closed, and the posts moved between the pages')
    for (const { timelineId, posts } of timelines) {
      const arrived = addThumbnailsToPosts({ posts })
      changes.set(timelineId, [...(changes.get(timelineId) ?? []), arrived])
    }
    offset += page
  } while (itemCount > offset)
  return { changes, dirtyTimestamp: first.dirtyTimestamp }
}

function withLatest(all: Record<string, LatestMeasurement>, timelineId: string, posts: TimelinePost[]) {
  const { [timelineId]: known, ...others } = all
  const latest = posts.find(({ type }) => type === 'measurement')
  if (!latest) return known ? others : all
  const { id, weight, height, date } = latest
  return isEqual(known, { id, weight, height, date }) ? all : { ...all, [timelineId]: { id, weight, height, date } }
}
