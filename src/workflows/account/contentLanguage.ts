import { inTurn } from '@/api/inTurn'
import { loadLanguageFromStorage, saveLanguageToStorage } from '@/localization/languagesStorage'
import { FetchStatus, StateHelper, store } from '@/store'
import { albumTree } from '../albums/albumTree'
import { prompts } from '../posts/prompts'
import { templates } from '../studio/templates'

let wanted = ''

/** Shows the app in the language of the account, and what the server names in that language with it. */
export function takeOverLanguage(language: string) {
  if (language !== loadLanguageFromStorage()) saveLanguageToStorage(language)
  wanted = language
  nameContentAnew()
}

/** When the albums do not arrive, the next answer about the account is a reason to try again. */
const nameContentAnew = inTurn()(async () => {
  const language = wanted
  const { contentLanguage, albumsData, prompt } = store.getState()
  if (language === contentLanguage) return
  if (contentLanguage) {
    templates.getStudioTemplates()
    for (const timelineId of Object.keys(prompt ?? {})) prompts.getPromptsByAgeCriteria({ timelineId })
    if (albumsData && (await albumTree.getAlbumsData()) === FetchStatus.ERROR) return
  }
  StateHelper.setIn(['contentLanguage'], language)
})
