import type { StudioTemplate } from '@/store'

/** Numbers the fields of a template. Soundtracks are not counted: what follows them has their number. */
export function withSteps(template: StudioTemplate): StudioTemplate {
  let soundtracks = 0
  const items = template.items.map((item, at) => {
    const step = at + 1 - soundtracks
    if (item.type === 'audio_picker') soundtracks++
    return { ...item, step }
  })
  return { ...template, items }
}
