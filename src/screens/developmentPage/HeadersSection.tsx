/*
 * Shows the back button in three states, then whole headers with different titles and right-hand
 * items. One header is live: pressing its save button flips a flag that returns to the button as
 * its success state. The others are fixed samples.
 */
import { useState } from 'react'
import { AnalyticsButtons } from '@/analytics/names'
import { BackArrowNavigationButton } from '@/components/headers/BackArrowNavigationButton'
import { GemPill } from '@/components/headers/GemPill'
import { GemsHeader } from '@/components/headers/GemsHeader'
import { Header } from '@/components/headers/Header'
import { HeaderSaveButton } from '@/components/headers/HeaderSaveButton'
import { Example } from './Example'

export function HeadersSection() {
  // Toggled, not just set: the first press gives true, the second false again, so both looks can
  // be seen repeatedly.
  const [isSaved, setIsSaved] = useState(false)

  // The headers stand outside Example, whose padding of 15 would make them narrower.
  return (
    <>
      <Example name="BackArrowNavigationButton" row>
        <BackArrowNavigationButton />
        <BackArrowNavigationButton renderCross />
        <BackArrowNavigationButton disabled />
      </Example>
      <Header titleText="Header" />
      <Header titleText="With a subtitle" subtitleText="that can take a second line when it is long" renderCross />
      <Header
        titleText="Press Save"
        rightItem={<HeaderSaveButton title="Save" func={() => setIsSaved(!isSaved)} success={isSaved} />}
      />
      <Header titleText="Nothing to save" rightItem={<HeaderSaveButton title="Save" disabled />} />
      <Header titleText="GemPill" rightItem={<GemPill gems={1025} button={AnalyticsButtons.StudioStore} />} />
      <GemsHeader headerTitle="GemsHeader" gems={25} backButton />
    </>
  )
}
