/*
 * Chooses what stands at the end of an activity row: a mark for several media, a sign, a drawing,
 * the subject's avatar, the cover or nothing. The checks run from special to general and the first
 * match wins, so their order matters. Covers are requested in a squared form first, whose address
 * is derived from the original one.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { BirthArt } from '@/components/art/rounds'
import { LineIcon, type LineIconName } from '@/components/icons/LineIcon'
import { MultipleMediaMark } from '@/components/icons/marks/MultipleMediaMark'
import { PlayMark } from '@/components/icons/marks/PlayMark'
import { foldersDefault, white } from '@/components/tokens'
import { CurrentSubjectAvatar } from '@/components/widgets/CurrentSubjectAvatar'
import { Image } from '@/platform/views/Image'
import { ActivityTypes, type TimelineActivity } from '@/store'

const { measurement, journal, audio, addBrisval, createTimeline } = ActivityTypes

/** Posts without a picture are known by a sign. */
const signs: [type: string, kind: number, icon: LineIconName][] = [
  ['measurement', measurement, 'measurement'],
  ['journal', journal, 'journal'],
  ['audio', audio, 'microphone'],
]

/**
 * Covers of these kinds are cut round, the others square.
 */
const ofPeople: number[] = [
  ActivityTypes.createInvite,
  ActivityTypes.acceptInvite,
  ActivityTypes.inviteAcceptedByMe,
] as const

/** What an entry is about, at the end of its line. */
export function ActivityPicture({ activity }: { activity: TimelineActivity }) {
  const { eventTypeId, postType, activityCoverUri: cover, albumIdArray } = activity
  // Has to come before the signs: an entry with two ids in albumIdArray and postType 'audio' would
  // otherwise get the microphone of a single recording.
  const isSeveral = eventTypeId === addBrisval && (albumIdArray?.length ?? 0) > 1
  if (isSeveral && /audio|journal/.test(cover ?? '')) {
    return (
      <View style={[styles.box, styles.square]}>
        <MultipleMediaMark />
      </View>
    )
  }
  const sign = signs.find(([type, kind]) => eventTypeId === kind || postType === type)
  if (sign) {
    return (
      <View style={[styles.box, styles.round]}>
        <LineIcon name={sign[2]} size={28} />
      </View>
    )
  }
  if (postType === 'birthday') return <BirthArt style={styles.place} />
  if (eventTypeId === createTimeline) {
    return (
      <View style={styles.place}>
        <CurrentSubjectAvatar customDiameter={50} customColor={white} />
      </View>
    )
  }
  return cover ? <Cover address={cover} activity={activity} /> : null
}

/** A square form is not there at once. */
function Cover({ address, activity }: { address: string; activity: TimelineActivity }) {
  const { eventTypeId, photoCount, videoCount, entityType } = activity
  const squared = squaredAddress(address)
  // Holds the address that failed and not just a flag, so that a different cover given to the same
  // component still gets its own first try.
  const [missing, setMissing] = useState('')
  // For a.jpg this tries a_squared.jpg and, after an error, a.jpg. For a.mp4 nothing is left after
  // the error, as a video can't serve as the image, and only the box and its mark remain.
  const source = missing !== squared ? squared : address.endsWith('.jpg') ? address : undefined
  // Counts only when there is at most one file: 2 photos and 1 video add up to 3 and get the mark
  // for several.
  const isVideo = videoCount === 1 || entityType === 1 || address.includes('mp4')

  return (
    <View style={[styles.box, ofPeople.includes(eventTypeId) ? styles.round : styles.square]}>
      <Image
        source={source}
        accessibilityLabel=""
        style={StyleSheet.absoluteFill}
        onError={() => setMissing(squared)}
      />
      {photoCount + videoCount > 1 ? <MultipleMediaMark /> : isVideo && <PlayMark width={26} height={26} />}
    </View>
  )
}

function squaredAddress(address: string) {
  // Both a.mp4 and a.jpg become a_squared.jpg. An address with neither ending comes back
  // unchanged.
  const picture = address.includes('.mp4')
    ? address.replace('.mp4', '_squared.jpg')
    : address.replace('.jpg', '_squared.jpg')
  return /audio|journal/.test(address) ? `${picture}?v=1` : picture
}

const styles = StyleSheet.create({
  box: {
    width: 50,
    height: 50,
    marginEnd: 15,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: foldersDefault,
  },
  round: { borderRadius: 25 },
  square: { borderRadius: 7 },
  place: { marginEnd: 15 },
})
