/*
 * Draws the app's icons in labelled groups, so that a change to any of these drawings can be
 * checked by eye. Icons chosen by name come from two lists, while icons that are components of
 * their own are either mapped from small objects or written out. Those with a second look are
 * drawn twice, side by side, and the lock changes its look when pressed.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ArrowChevron } from '@/components/icons/ArrowChevron'
import { CameraRollIcon } from '@/components/icons/CameraRollIcon'
import { CharacterIcon } from '@/components/icons/CharacterIcon'
import { CrossSmall } from '@/components/icons/CrossSmall'
import { HeartSad } from '@/components/icons/HeartSad'
import { Icon, type IconNameType } from '@/components/icons/Icon'
import { LineIcon, lineIconNames } from '@/components/icons/LineIcon'
import { AddCardIcon } from '@/components/icons/menu/AddCardIcon'
import { DateIcon } from '@/components/icons/menu/DateIcon'
import { FilterIcon } from '@/components/icons/menu/FilterIcon'
import { NewShare } from '@/components/icons/menu/NewShare'
import { ThreeDotsIcon } from '@/components/icons/menu/ThreeDotsIcon'
import { UpdateIcon } from '@/components/icons/menu/UpdateIcon'
import { PlusRoundedIcon } from '@/components/icons/PlusRoundedIcon'
import { Search } from '@/components/icons/Search'
import { SmallCameraIcon } from '@/components/icons/SmallCameraIcon'
import { ThinArrow } from '@/components/icons/ThinArrow'
import { ThinCross } from '@/components/icons/ThinCross'
import { AccountIcon } from '@/components/icons/tabs/AccountIcon'
import { BrisvaleIcon } from '@/components/icons/tabs/BrisvaleIcon'
import { DiscoverIcon } from '@/components/icons/tabs/DiscoverIcon'
import { StudioIcon } from '@/components/icons/tabs/StudioIcon'
import { TimeLineIcon } from '@/components/icons/tabs/TimeLineIcon'
import { Warning } from '@/components/icons/Warning'
import { PublicityLockIcon } from '@/components/miniMenu/PublicityLockIcon'
import { accentDefault } from '@/components/tokens'
import { Example } from './Example'
import { Labelled } from './Labelled'

/**
 * Written by hand, unlike lineIconNames, which is imported along with its component. The type
 * rejects a name that Icon does not know, but it does not notice one left out, so a new icon has
 * to be added here to appear. Names must be unique, because they are also the React keys.
 */
const names: IconNameType[] = [
  'checkmark',
  'cross',
  'arrow-down',
  'eye-closed',
  'eye-openned',
  'heart-small',
  'camera',
  'heart-bite-sad',
  'lamp',
  'tooltip-panda',
  'warning-triangle',
  'skeleton-text',
  'toaster-intact',
  'toaster-broken',
  'magic-wand-layer',
]

/**
 * The shorthand objects passed to Object.entries give each component together with its identifier
 * as the label, so renaming an import renames its label too. The mapped variable is called Drawing
 * with a capital because JSX takes a lowercase tag for a built-in element. Components in one
 * object must accept the same props: those in the menu group are drawn plain and with bold, those
 * of the tab bar plain and with active.
 */
export function IconsSection() {
  // Flipped by pressing the lock or its label, since both are inside the pressable; the icon then
  // redraws with the new value.
  const [isPrivate, setIsPrivate] = useState(false)

  // Icons that need props of their own stay outside the maps, such as SmallCameraIcon with its
  // fill. TimeLineIcon is in two groups, once for bold and once for active; its repeated key does
  // no harm, as React compares keys just within one list.
  return (
    <>
      <Example name="Icon" row>
        {names.map((name) => (
          <Labelled key={name} name={name}>
            <Icon name={name} />
          </Labelled>
        ))}
      </Example>
      <Example name="LineIcon" row>
        {lineIconNames.map((name) => (
          <Labelled key={name} name={name}>
            <LineIcon name={name} />
          </Labelled>
        ))}
      </Example>
      <Example name="Icons of the menus" row>
        <Labelled name="ThreeDotsIcon">
          <ThreeDotsIcon />
        </Labelled>
        <Labelled name="DateIcon">
          <DateIcon />
        </Labelled>
        <Labelled name="UpdateIcon">
          <UpdateIcon />
        </Labelled>
        {Object.entries({ AddCardIcon, FilterIcon, NewShare, Search, TimeLineIcon }).map(([name, Drawing]) => (
          <Labelled key={name} name={`${name}, bold`}>
            <View style={styles.pair}>
              <Drawing />
              <Drawing bold />
            </View>
          </Labelled>
        ))}
        <CustomPressable onPress={() => setIsPrivate(!isPrivate)}>
          <Labelled name="PublicityLockIcon">
            <PublicityLockIcon isPrivateAlbum={isPrivate} />
          </Labelled>
        </CustomPressable>
      </Example>
      <Example name="Where an avatar comes from" row>
        {Object.entries({ CameraRollIcon, CharacterIcon, PlusRoundedIcon }).map(([name, Drawing]) => (
          <Labelled key={name} name={name}>
            <Drawing />
          </Labelled>
        ))}
        <Labelled name="SmallCameraIcon">
          <SmallCameraIcon fill={accentDefault} />
        </Labelled>
      </Example>
      <Example name="Icons of the tab bar" row>
        {Object.entries({ TimeLineIcon, BrisvaleIcon, StudioIcon, DiscoverIcon, AccountIcon }).map(
          ([name, Drawing]) => (
            <Labelled key={name} name={name}>
              <View style={styles.pair}>
                <Drawing />
                <Drawing active />
              </View>
            </Labelled>
          ),
        )}
        <Labelled name="iconColor">
          <BrisvaleIcon iconColor={accentDefault} width={14} height={14} />
        </Labelled>
      </Example>
      <Example name="Icons of their own" row>
        <Labelled name="ThinArrow">
          <ThinArrow />
        </Labelled>
        <Labelled name="ThinCross">
          <ThinCross />
        </Labelled>
        <Labelled name="small">
          <ThinCross small />
        </Labelled>
        <Labelled name="CrossSmall">
          <CrossSmall />
        </Labelled>
        <Labelled name="ArrowChevron">
          <ArrowChevron />
        </Labelled>
        <Labelled name="Warning">
          <Warning />
        </Labelled>
        <Labelled name="HeartSad">
          <HeartSad />
        </Labelled>
      </Example>
    </>
  )
}

/**
 * Keeps the two looks of one icon next to each other above a single label.
 */
const styles = StyleSheet.create({
  pair: { flexDirection: 'row', alignItems: 'center', gap: 8 },
})
