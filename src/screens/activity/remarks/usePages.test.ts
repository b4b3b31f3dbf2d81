/*
 * Runs usePages in a component that draws nothing, against a list in memory, and checks what a
 * return to the app loads.
 */
import { createElement } from 'react'
import { createRoot } from 'test-renderer'
import { expect, test } from 'vitest'
import { leaveApp } from '@/platform/app/appState.web'
import { type Pages, usePages } from './usePages'

test('a list that is open brings what others have said, as far down as it was read', async () => {
  // More than one page of 50, so that the second load brings the last 20.
  const said = Array.from({ length: 70 }, (_, at) => ({ uid: `comment ${at}` }))
  const ask = async (offset: number, limit: number) => ({
    items: said.slice(offset, offset + limit),
    itemCount: said.length,
  })
  let pages: Pages<{ uid: string }> | undefined
  const Screen = () => {
    pages = usePages(ask)
    return null
  }
  const root = createRoot()
  root.render(createElement(Screen))
  const count = () => expect.poll(() => pages?.items?.length)
  await count().toBe(50)
  await pages?.loadMore()
  await count().toBe(70)

  leaveApp(true)
  // Now there are 71. The update asks for the 70 that were loaded, so the newest comes in and the
  // oldest drops out.
  said.unshift({ uid: 'meanwhile' })
  leaveApp(false)
  await expect.poll(() => pages?.items?.[0]?.uid).toBe('meanwhile')
  expect(pages?.items).toHaveLength(70)
  root.unmount()
})
