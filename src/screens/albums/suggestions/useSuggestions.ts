import { useRef, useState } from 'react'
import { AnalyticsButtons } from '@/analytics/names'
import { promptWarningPopUp, somethingWentWrongPopUp } from '@/bridge/popUps'
import { useLocalSound } from '@/components/audio/useLocalSound'
import { useIsThere } from '@/components/useIsThere'
import { useWhenever } from '@/components/useWhenever'
import { store, type TimelinePrompt, useCustomSelector, WorkflowRunner } from '@/store'
import { updateAlbums } from '@/workflows/updates'
import { deal, isMissing, onShow, refill, type SuggestionCard, swap } from './cards'

const sounds = {
  process: { localPath: require('@/assets/sounds/shuffle-proccess.wav'), initialStatus: { loop: true } },
  done: { localPath: require('@/assets/sounds/shuffle-done.mp3') },
}

/** After the finger has left the button. */
const untilRequest = 800
/** After the suggestions have come: the surprise needs its moment. */
const untilShown = 1500

/** The cards on the sheet, and what exchanges them. */
export function useSuggestions(closeModal: () => void) {
  const timelineId = useCustomSelector((state) => state.timelineId) ?? ''
  const stored = useCustomSelector((state) => state.prompt?.[timelineId])
  const albums = useCustomSelector((state) => state.albumsData?.[timelineId]?.brisvale)
  const [cards, setCards] = useState<SuggestionCard[]>([])
  const [isLoading, setIsLoading] = useState(true)
  const process = useLocalSound(sounds.process)
  const done = useLocalSound(sounds.done)
  const isThere = useIsThere()

  const end = useRef<ReturnType<typeof setTimeout>>(undefined)
  const startLoading = () => {
    clearTimeout(end.current)
    process.playSound()
    setIsLoading(true)
  }
  const endLoadingSoon = () => {
    clearTimeout(end.current)
    end.current = setTimeout(() => setIsLoading(false), untilShown)
  }

  useWhenever([stored], () => {
    if (!stored) return closeModal()
    if (cards.length) return setCards(refill(cards, stored))
    setCards(deal(stored))
    startLoading()
    endLoadingSoon()
  })

  // It sounds once, at the end of each wait.
  useWhenever([isLoading], () => {
    if (isLoading) return
    process.stopSound()
    done.playSound()
  })

  const ask = async (reservedItem?: TimelinePrompt) => {
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.BrisvalSuggestionShuffle })
    const hasWorked = await WorkflowRunner.run(['media', 'getPromptsByAgeCriteria'], { timelineId, reservedItem })
    if (!hasWorked && isThere.current) {
      closeModal()
      somethingWentWrongPopUp()
    }
    endLoadingSoon()
  }
  useMissingCard(cards, albums, timelineId, () => {
    promptWarningPopUp()
    setCards([])
    startLoading()
    ask()
  })

  return {
    cards,
    isLoading,
    choose: (id: number) => setCards((before) => swap(before, id)),
    shuffleControl: useShuffleControl(isLoading, startLoading, () => ask(onShow(cards)?.prompt)),
  }
}

/** The suggestions begin to go as soon as the finger comes, and are exchanged once it has left. */
function useShuffleControl(isLoading: boolean, begin: () => void, shuffle: () => void) {
  const isHeld = useRef(false)
  return {
    'aria-busy': isLoading, // a disabled button would not hear the finger leave
    delayPressIn: 0,
    onPressIn() {
      if (isLoading || isHeld.current) return
      isHeld.current = true
      begin()
    },
    onPressOut() {
      if (!isHeld.current) return
      isHeld.current = false
      setTimeout(shuffle, untilRequest)
    },
  }
}

/** The suggestion that opens the sheet may be of a card that is gone by now. That is put right once for each opening. */
function useMissingCard(
  [first]: SuggestionCard[],
  albums: Parameters<typeof isMissing>[1],
  timelineId: string,
  replace: () => void,
) {
  const isChecked = useRef(false)
  const isThere = useIsThere()
  const prompt = first?.prompt

  useWhenever([prompt, albums], () => {
    if (isChecked.current || !prompt || !isMissing(prompt, albums)) return
    isChecked.current = true
    updateAlbums().then(() => {
      const now = store.getState().albumsData?.[timelineId]?.brisvale
      if (isThere.current && isMissing(prompt, now)) replace()
    })
  })
}
