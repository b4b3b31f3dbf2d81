/** The screens behind the first one. They arrive together, so that none of them has to be waited for. */
export { LoginEmailScreen } from './signIn/LoginEmailScreen'
export { LoginScreen } from './signIn/LoginScreen'
export { SignUpEmailScreen } from './signUp/SignUpEmailScreen'
export { SignUpScreen } from './signUp/SignUpScreen'
