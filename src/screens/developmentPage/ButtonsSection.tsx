/*
 * Shows the button components in their states: plain, outlined, not ready, loading, disabled and
 * in other sizes and colours. Only the loading example is given a handler and state; the others
 * are fixed samples.
 */
import { useState } from 'react'
import { CrossButton } from '@/components/buttons/CrossButton'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { accentDefault, btnDisabled, transparent, txtDisabled, white } from '@/components/tokens'
import { Example } from './Example'

export function ButtonsSection() {
  // Shared by the button's `loading` and its `func`, which flips it. No timer ends the loading: it
  // lasts until `func` is called again or the section is left, since the state goes with it.
  const [isLoading, setIsLoading] = useState(false)

  return (
    <>
      <Example name="SolidButton">
        <SolidButton title="Continue" />
        <SolidButton title="Outlined" color={transparent} borderColor={accentDefault} borderWidth={2} />
        <SolidButton title="Something is missing" isReady={false} />
        <SolidButton
          title="Press to load"
          color={accentDefault}
          colorTitle={white}
          shouldRenderLoadingAnimation
          loading={isLoading}
          func={() => setIsLoading(!isLoading)}
        />
        <SolidButton title="Small, square" width={160} height={40} titleSize={14} customBorderRadius={0} />
      </Example>
      <Example name="CustomPressable" row>
        <CustomPressable title="Title only" />
        <CustomPressable title="Disabled" disabled titleStyle={{ color: txtDisabled }} />
      </Example>
      <Example name="CrossButton" row>
        <CrossButton />
        <CrossButton fill={btnDisabled} />
        <CrossButton disabled />
      </Example>
    </>
  )
}
