import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { checkToken } from '@/api/session/checkToken'
import { rootReset } from '@/bridge/navigation'
import { refreshEmailState } from '@/workflows/account/emailState'
import { EmailEditor } from './EmailEditor'
import { PersonalDetails } from './PersonalDetails'

/** The user's own name, picture and address. A link in a mail leads here, too. */
export function ProfileScreen() {
  const navigation = useNavigation()
  const [isEditingEmail, setIsEditingEmail] = useState(false)

  useFocusEffect(
    useCallback(() => {
      checkToken()
      refreshEmailState()
    }, []),
  )

  const leave = () => (navigation.canGoBack() ? navigation.goBack() : rootReset('Root', { screen: 'AccountTab' }))

  return isEditingEmail ? (
    <EmailEditor leave={leave} onChanged={() => setIsEditingEmail(false)} />
  ) : (
    <PersonalDetails leave={leave} editEmail={() => setIsEditingEmail(true)} />
  )
}
