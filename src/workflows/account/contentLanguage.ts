import { inTurn } from '@/api/inTurn'
import { loadLanguageFromStorage, saveLanguageToStorage } from '@/localization/languagesStorage'
import { FetchStatus, StateHelper, store, WorkflowRunner } from '@/store'
import { albumSync } from '../albums/albumSync'
import { loadRecommendations } from '../discover/productRecommendations'
import { stickers } from '../mediaEditor/stickers'
import { prompts } from '../posts/prompts'
import { timelineSync } from '../posts/timelineSync'
import { templates } from '../studio/templates'
import { achievements } from './achievements'
import { loadMailbox } from './mailbox'
import { tooltips } from './tooltips'

let wanted = ''

/**
 * Shows the app in the language of the account, and what the server names in that language with it. Ends when that has
 * come.
 */
export async function takeOverLanguage(language: string) {
  if (language !== loadLanguageFromStorage()) saveLanguageToStorage(language)
  wanted = language
  await nameContentAnew()
}

/**
 * Renews all that the server names, wherever it is kept. Screens that load such things for themselves do so again for
 * another `contentLanguage`. When the albums do not arrive, the next answer about the account is a reason to try again.
 */
const nameContentAnew = inTurn()(async () => {
  const language = wanted
  const { contentLanguage, albumsData, media, prompt, accountActivities } = store.getState()
  if (language === contentLanguage) return
  if (contentLanguage) {
    templates.getStudioTemplates()
    if (accountActivities.length) loadMailbox()
    achievements.getAccountAchievements()
    tooltips.getInfoTips()
    stickers.getStickers()
    if (store.getState().recommendedAdsProducts) loadRecommendations()
    if (store.getState().loveAnimations.length) WorkflowRunner.run(['sendLove', 'getLoveAnimations'], {})
    for (const timelineId of Object.keys(prompt ?? {})) prompts.getPromptsByAgeCriteria({ timelineId })
    if (albumsData && (await albumSync.getAlbumsData()) === FetchStatus.ERROR) return
    if (media) timelineSync.getAllDataForAccount() // thousands take a while: nobody waits for them
  }
  StateHelper.setIn(['contentLanguage'], language)
})
