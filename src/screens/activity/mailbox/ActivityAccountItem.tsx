/*
 * Draws one entry of the account mailbox: picture, sentence, action label, a dot while it is
 * unseen, and a cross to close it. The event type decides nearly everything: matterOf turns it
 * into a text key, a label and a handler, and the component draws whatever comes back. Most
 * handlers come from the parent through the props, already bound to the item; resending is logged
 * here before it is passed on, and the invite modal is opened directly. The item's own fields fill
 * the gaps in the translated sentence.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { AnalyticsName } from '@/analytics/names'
import { rootNavigate } from '@/bridge/navigation'
import { CrossButton } from '@/components/buttons/CrossButton'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import type { KnownPerson } from '@/components/people/usePeople'
import { RichText } from '@/components/RichText'
import { TapGuard } from '@/components/TapGuard'
import { Text } from '@/components/Text'
import {
  accentDefault,
  alertDefault,
  bgDefault,
  FONT_MONTSERRAT,
  foldersDefault,
  textStyles,
  txtMute,
  white,
} from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { formatTimeDifference } from '@/formats/dates'
import { type TextKey, useTranslation } from '@/localization/translate'
import { type AccountActivity, AccountEventEnum, ExpiredInviteeStatusEnum, WorkflowRunner } from '@/store'
import { ActivityAccountPicture } from './ActivityAccountPicture'

interface ActivityAccountItemProps {
  item: AccountActivity
  index: number
  /** Who sent a message. */
  sender?: KnownPerson
  /** A new link for the invitation is on its way. */
  isResending: boolean
  /**
   * The callbacks are given the item, or its uid, when they are called. One function can therefore
   * serve every row, which lets memo skip the rows whose props stayed the same.
   */
  onResend: (item: AccountActivity) => void
  onOpenLove: (item: AccountActivity) => void
  onRate: () => void
  onOpenRecommendation: (item: AccountActivity) => void
  onCrossPress: (activityUid: string) => void
}

/** One matter of the account: what it is, and what can be done about it. */
export const ActivityAccountItem = memo(function ActivityAccountItem(props: ActivityAccountItemProps) {
  const { item, index, sender, isResending, onResend, onCrossPress } = props
  const { t } = useTranslation()
  // A missing flag counts as unseen, so such an entry gets the tinted background and the dot.
  const isSeen = !!item.isSeen

  // The event is logged before the parent is asked and is not awaited. It counts the wish to
  // resend, whether or not a new link goes out, and slow logging does not hold up the request.
  function resend() {
    const params = { other_user_Uid: item.inviteeUid }
    WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.ResendExpiredInvite, params })
    onResend(item)
  }

  // The item is bound here, so matterOf can hand back one of these functions without calling it.
  // Nothing runs until the entry is pressed.
  const { text, label, act } = matterOf(item, {
    openLove: () => props.onOpenLove(item),
    openRecommendation: () => props.onOpenRecommendation(item),
    rate: props.onRate,
    resend,
  })
  // Every field of the item can fill a gap in the text, and createdAt comes after the spread so
  // that the readable time wins over a field of that name. Strings pass through withoutTags before
  // translation: 'Al<bold>' becomes 'Al‹bold>', so a nickname cannot switch on a style. Values
  // that are not strings stay as they are.
  const values = { ...item, createdAt: formatTimeDifference(item.created_at) }

  return (
    <View>
      <CustomPressable
        pressedOpacity={0.6}
        disabled={!act || isResending}
        buttonStyle={[styles.entry, !isSeen && styles.newEntry]}
        onPress={act}
      >
        <View style={styles.picture}>
          <ActivityAccountPicture item={item} index={index} sender={sender} />
        </View>
        <View style={styles.words}>
          {text && (
            <RichText style={styles.text} tags={looks}>
              {t(text, withoutTags(values))}
            </RichText>
          )}
          <View style={styles.action}>
            {isResending ? (
              <View style={styles.busy}>
                <Preloader showPreloader isConfined grayPreloader />
              </View>
            ) : (
              label &&
              act && (
                <Text variant="semiBold13" numberOfLines={2} style={styles.label}>
                  {t(label)}
                </Text>
              )
            )}
          </View>
        </View>
        {!isSeen && <View role="img" aria-label={t('new')} style={styles.dot} />}
      </CustomPressable>
      <CrossButton
        aria-label={t('removeMessage')}
        buttonStyle={styles.cross}
        onPress={() => onCrossPress(item.activityUid)}
      />
      {/* When the one above it is closed, its own cross comes under the finger. */}
      <TapGuard key={index} brief />
    </View>
  )
})

/**
 * Each part may be missing. Without text no sentence is drawn, without act the entry cannot be
 * pressed, and a label is drawn only together with an act. While a link is being resent, a
 * preloader takes the label's place and presses are ignored.
 */
interface Matter {
  text?: TextKey
  label?: TextKey
  act?: () => void
}

/**
 * The keys are the values of the enum. The lookup may find nothing, and then the entry appears
 * without a sentence.
 */
const expiredTexts: Partial<Record<string, TextKey>> = {
  [ExpiredInviteeStatusEnum.expired]: 'accountActivityExpiredInvite_1',
  [ExpiredInviteeStatusEnum.refreshed]: 'accountActivityExpiredInvite_2',
  [ExpiredInviteeStatusEnum.sent]: 'accountActivityExpiredInvite_3',
}

/**
 * None of these takes an argument, so each fits Matter.act as it is.
 */
type Deeds = Record<'openLove' | 'openRecommendation' | 'resend' | 'rate', () => void>

function matterOf(item: AccountActivity, { openLove, openRecommendation, resend, rate }: Deeds): Matter {
  switch (item.eventType) {
    case AccountEventEnum.INVITEE_EXPIRED: {
      // The entry carries the name of an enum member, which is turned into its value here. The
      // cast only quiets the type checker: an unknown or missing name gives undefined, so there is
      // no text, yet the offer to resend remains.
      const status = ExpiredInviteeStatusEnum[item.expiredInviteeStatus as keyof typeof ExpiredInviteeStatusEnum]
      const text = expiredTexts[status]
      // With 'sent' the third text is returned alone. Having no act, the entry is disabled, so
      // another link cannot be asked for from it.
      if (status === ExpiredInviteeStatusEnum.sent) return { text }
      return { text, label: 'resendInviteButtonTitle', act: resend }
    }
    case AccountEventEnum.SEND_LOVE:
      return { text: 'sendLoveActivityText', label: 'open', act: openLove }
    case AccountEventEnum.REFERAL_JOIN:
      // This one needs nothing from the item or the screen, so it navigates by itself and has no
      // place among the Deeds.
      return { text: 'activityShareAndEarn', label: 'earnMore', act: () => rootNavigate('AchievementsInviteModal') }
    case AccountEventEnum.ALBUM_ADD:
      return { text: 'recommendationActivityTitle', label: 'checkItOut', act: openRecommendation }
    case AccountEventEnum.RATE_US:
      return { text: 'rateUsActivityTitle', label: 'RateBrisvale', act: rate }
    default:
      item.eventType satisfies never // a kind that only a newer app knows: an empty entry, which can be closed
      return {}
  }
}

/** What people wrote is never taken for a tag. */
const withoutTags = (values: object) =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [
      name,
      typeof value === 'string' ? value.replaceAll('<', '‹') : value,
    ]),
  )

const looks = {
  bold: { fontFamily: FONT_MONTSERRAT.BOLD },
  regular: { color: txtMute },
  red: { fontFamily: FONT_MONTSERRAT.BOLD, color: alertDefault },
}

/**
 * The cross is placed against the outer view, not the entry, so it is a press target of its own;
 * the end margin of words keeps the text from running under it. The minimum height of action
 * equals that of busy, 25, so a one-line label can give way to the preloader without the row
 * jumping. Start and end are used instead of left and right, so the layout turns round in
 * right-to-left languages.
 */
const styles = StyleSheet.create({
  entry: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'flex-start',
    marginTop: 10,
    marginHorizontal: 15,
    padding: 12,
    borderRadius: 10,
    borderWidth: 2,
    borderColor: bgDefault,
    backgroundColor: white,
  },
  newEntry: { backgroundColor: foldersDefault },
  picture: { width: 60, alignItems: 'center', marginEnd: 12 },
  words: { flex: 1, marginEnd: 34 },
  text: { ...textStyles.medium13, lineHeight: 18 },
  action: { minHeight: 25, justifyContent: 'flex-end' },
  busy: { width: 40, height: 25 },
  label: { color: accentDefault },
  cross: { position: 'absolute', top: 20, end: 25 },
  dot: {
    position: 'absolute',
    top: -8,
    start: '4%',
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 2,
    borderColor: white,
    backgroundColor: alertDefault,
  },
})
