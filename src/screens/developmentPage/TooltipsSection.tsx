/*
 * Shows the tooltip bubble with various names, texts and options, first laid out flat on a dark
 * ground and then inside a real Popover. The flat ones are plain elements with no state. The
 * Popover depends on two things kept here: a ref to the view that it is placed against, and a flag
 * that its button sets and its onClose clears.
 */
import { type ComponentRef, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Popover } from '@/components/modals/Popover'
import { bgDarkBlured, black25, txtIcnDefault } from '@/components/tokens'
import { TooltipsNamesEnum } from '@/components/tooltips/names'
import { TooltipContent } from '@/components/tooltips/TooltipContent'
import { useTranslation } from '@/localization/translate'
import { Example } from './Example'
import { Opener } from './Opener'

export function TooltipsSection() {
  const { t } = useTranslation()
  // Points at the wrapper around the button. That view has collapsable={false}, since Android may
  // otherwise flatten a view that only does layout and leave the ref without a native view to
  // measure.
  const anchor = useRef<ComponentRef<typeof View>>(null)
  const [isOpen, setIsOpen] = useState(false)
  const names = TooltipsNamesEnum

  return (
    <>
      <Example name="TooltipContent">
        <View style={styles.ground}>
          <TooltipContent tooltipName={names.FTUE_CONTENT_PICKER} text={t('FTUETooltip2', { profile: 'Mila' })} />
          <TooltipContent tooltipName={names.FTUE_ALBUMS_NAVIGAION} text={t('FTUETooltipAlbumsNavigation')} />
          <TooltipContent tooltipName={names.FTUE_PAVRIN_NAVIGAION} text={t('FTUETooltipPavrinNavigation')} />
          <TooltipContent tooltipName={names.ALBUMS_LIST} text={t('albumsTooltip')} withPanda withNext={false} />
          <TooltipContent
            tooltipName={names.PERSONAL_DETAILS}
            text={t('YourEmailHasBeenVerifiedThankYou')}
            textStyles={small}
          />
          <TooltipContent tooltipName={names.SHARE_FLOW_COMMENT} text={t('commentTooltipText')} textStyles={small} />
          <View style={styles.wide}>
            <TooltipContent tooltipName={names.ALBUMS_CHERRY} text={t('cherryTooltipText')} />
          </View>
        </View>
      </Example>
      <Example name="Popover">
        <View ref={anchor} collapsable={false} style={styles.end}>
          <Opener title="A hint above" onPress={() => setIsOpen(true)} />
        </View>
        <Popover
          anchor={anchor}
          isShown={isOpen}
          placement="above"
          veilColor={black25}
          onClose={() => setIsOpen(false)}
        >
          <TooltipContent tooltipName={names.SHARE_FLOW_COMMENT} text={t('commentTooltipText')} textStyles={small} />
        </Popover>
      </Example>
    </>
  )
}

const small = { fontSize: 12, lineHeight: 18, color: txtIcnDefault }

/**
 * The margin of -15 and the padding of 15 cancel out for the content, so only the dark ground
 * grows, by 15 on each side. The -20 of wide thus starts its tooltip 5 beyond the left edge of
 * that ground.
 */
const styles = StyleSheet.create({
  ground: { gap: 14, margin: -15, padding: 15, backgroundColor: bgDarkBlured },
  end: { alignSelf: 'flex-end' },
  wide: { marginTop: 30, marginLeft: -20 },
})
