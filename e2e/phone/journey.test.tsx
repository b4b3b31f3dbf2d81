/*
 * Walks one parent through the app in a single test, from the invitation screen to the password
 * reset. The steps share one running app, and each starts from the screen that the step before it
 * left open. `press`, `type` and `see` wait for their name to appear before they go on, so no
 * pauses are written between them. What one step makes, a later one may need, as with the invitee.
 */
import { test } from '@jest/globals'
import { gone, openApp, press, see, type } from './steps'

/** The main roads of the app, in the files that a phone gets. Each feature adds the few steps of its own. */
test('a parent comes in and looks around', async () => {
  await openApp()
  await press('I was invited')
  await press('Got it!')

  await press('Log in')
  await press('Continue with email')
  await type('emailInput', 'parent@brisvale.test')
  await type('passwordInput', 'Brisvale2027')
  await press('processLoginButton')

  await press('Add media')
  await press('Journal')
  await see('Journal entry')
  await press('Close')
  await press('Add media')
  await press('Audio')
  await see('Add short description')
  await press('Close')
  await press('Add media')
  await press('Measurements')
  await press('Change unit')
  await see('lb')
  await press('Save')
  // `gone` looks for texts only, so it is given the form's title rather than a label or a test id.
  await gone('Log measurements')

  await press('Add media')
  await press('Photos & Videos')
  await press('content_picker_item_0')
  await press('Add')
  await press('Save to Timelines')
  await see('Add media')

  await press('Add media')
  await press('Invite')
  await type('inviteeName', 'Rosa')
  await press('inviteeNameNextButton')
  await press('timelineAndMomentsSelector')
  await press('inviteeNameNextButton')
  await press('contributorRoleSelector')
  await press('inviteeNameNextButton')
  await press('sendInviteButton')
  await press('Maybe later')

  await press('Brisvale')
  await press('Custom albums')
  await see('Coming soon')

  await press('Account')
  await press('Manage Invitees')
  // The name typed into the invitation above. It is found here only if sending went through.
  await press('Rosa')
  await see('Pending Invite')
  // Once out of the invitee and once out of the list, to reach the page that has 'Change
  // password'.
  await press('Go back')
  await press('Go back')

  await press('Change password')
  await press('Forgot your password?')
  await press('Continue')
  await see('Email sent!')
})
