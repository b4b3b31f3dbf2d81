import { request } from '@/api/client'
import { graphql, withFragments } from '@/api/graphql'
import { calendarDay } from '@/formats/calendarDay'
import { daysBetween } from '@/formats/dates'
import { presentDate } from '@/formats/serverClock'
import { type AccountSubject, everySubject, StateHelper, store, type TimelinePrompt } from '@/store'
import { isExpectedOn } from './shownPosts'

const shownAtMost = 4

export const promptFields = graphql(`
  fragment PromptFields on Prompt {
    id: uid
    name
    age_start
    age_end
    coverUrl
    animationUrl
    album {
      id: uid
      name
      isPublic
      color {
        id: uid
        colorCode
      }
      gradientColor {
        gradient {
          locations
          colors
        }
      }
      collectionColor {
        id: uid
        colorCode
      }
    }
  }
`)

const getPromptsByAgeCriteriaV2 = withFragments(
  graphql(`
    query getPromptsByAgeCriteriaV2($timelineUid: String!, $age: Float!) {
      getPromptsByAgeCriteriaV2(timelineUid: $timelineUid, age: $age) {
        ...PromptFields
      }
    }
  `),
  promptFields,
)

const dismissPromptV2 = graphql(`
  mutation dismissPromptV2($inputData: DismissPromptGraphqlV2!) {
    dismissPromptV2(inputData: $inputData)
  }
`)

/**
 * The age in days of the one whose Timeline it is, by which cards are suggested; negative before the birth, also after the
 * due date.
 */
export function ageOn(timelineId: string) {
  const subject = everySubject().find((each) => each.timelineId === timelineId)
  const today = calendarDay(presentDate())
  const age = daysBetween(subject?.birthday || store.getState().birthday || today, today)
  return isExpectedOn(timelineId)(store.getState()) ? Math.min(age, -1) : age
}

export const asPrompts = (prompts: readonly Omit<TimelinePrompt, 'type'>[]) =>
  prompts.map((prompt): TimelinePrompt => ({ ...prompt, type: 'brisvale' }))

interface PromptsWanted {
  timelineId: string
  /** A card that stays on show while the others are exchanged. */
  reservedItem?: TimelinePrompt
  /** Gives the prompts back instead of storing them. */
  responsePayload?: boolean
}

/** Cards of the albums that suit the age of a child, suggested on its Timeline. */
export const prompts = {
  async getPromptsByAgeCriteria({ timelineId, reservedItem, responsePayload }: PromptsWanted) {
    try {
      const answer = await request(getPromptsByAgeCriteriaV2, { timelineUid: timelineId, age: ageOn(timelineId) })
      const chosen = choose(asPrompts(answer.getPromptsByAgeCriteriaV2), reservedItem)
      if (responsePayload) return { [timelineId]: chosen }
      StateHelper.setIn(['prompt', timelineId], chosen)
      return true
    } catch {
      return false
    }
  },

  /** Stops proposing a card. */
  async dismissPrompt({ promptId, timelineId }: { promptId: string; timelineId: string }) {
    const inputData = { albumCollectionUid: promptId, timelineUid: timelineId }
    await request(dismissPromptV2, { inputData }).catch(() => {})
  },
}

/** Suggests other cards once a child has outgrown the first one, which is on show. At first, nobody has any. */
export function renewOutgrownPrompts() {
  const { prompt, timelineId } = store.getState()
  if (!timelineId) return
  if (!prompt) return void suggestForAll()
  const shown = prompt[timelineId]?.[0]
  const age = ageOn(timelineId)
  if (shown && age >= shown.age_start && age <= shown.age_end) return
  prompts.getPromptsByAgeCriteria({ timelineId })
}

/** Stores the cards for every child and pet of the user's own at once. */
async function suggestForAll() {
  const ask = ({ timelineId }: AccountSubject) => prompts.getPromptsByAgeCriteria({ timelineId, responsePayload: true })
  const answers = await Promise.all(store.getState().accountSubjects.map(ask))
  const found = answers.filter((answer) => typeof answer === 'object')
  StateHelper.updateIn(['prompt'], (known) => Object.assign({}, ...found, known))
}

/** Up to four cards, in chance order when there are more to choose from. */
function choose(all: TimelinePrompt[], reserved?: TimelinePrompt) {
  const others = all.filter(({ id }) => id !== reserved?.id)
  if (all.length < shownAtMost) return reserved ? [...others, reserved] : others
  const drawn = others.map((prompt) => ({ prompt, place: Math.random() })).sort((a, b) => a.place - b.place)
  return [...(reserved ? [reserved] : []), ...drawn.map(({ prompt }) => prompt)].slice(0, shownAtMost)
}
