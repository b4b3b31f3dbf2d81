/*
 * Holds the four pages of the invitation form: the name of the invited person, what they may see,
 * what they may do, and the sender's own name. The pages keep no answers themselves. Names go into
 * the shared form and choices into the flow through its setters, so they survive when a page is
 * unmounted for the next one. The two text pages share one set of input props, the two choice
 * pages one kind of radio option. Moving on is left to `goOn`, which the text pages also call from
 * the keyboard.
 */
import { type ComponentRef, type ReactNode, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { FormInput } from '@/components/forms/FormInput'
import { AddContent, Comment, Eye, Like, MomentsIcon, QuestionIcon } from '@/components/icons/rights'
import { TimeLineIcon } from '@/components/icons/tabs/TimeLineIcon'
import { Popover } from '@/components/modals/Popover'
import { Text } from '@/components/Text'
import {
  alertDefault,
  black25,
  DeviceMetrics,
  FONT_MONTSERRAT,
  HIT_SLOP,
  txtIcnDefault,
  white,
  white20,
  white35,
} from '@/components/tokens'
import { TooltipsNamesEnum } from '@/components/tooltips/names'
import { TooltipContent } from '@/components/tooltips/TooltipContent'
import { Avatar } from '@/components/widgets/Avatar'
import { Strip } from '@/components/widgets/Strip'
import { type TextKey, useTranslation } from '@/localization/translate'
import { inviteesOn, nameOn, useCustomSelector } from '@/store'
import { accessToAdding, accessToContent } from './choices'
import type { InviteFlow } from './useInviteFlow'

/**
 * `required` turns down an empty field; this turns down one with nothing but spaces, since "  "
 * trims to an empty string.
 */
const isWritten = (name: string) => !!name.trim()

/**
 * The return key calls the same `goOn` as the Next button of the carousel, so there is one way
 * forward, however it is asked for.
 */
export function NamePage({ timelineId, form, goOn }: InviteFlow) {
  const { t } = useTranslation()
  const babyName = useCustomSelector(nameOn(timelineId))
  return (
    <>
      <Title>{t('inviteFlowFormTitle', { babyName })}</Title>
      <FormInput
        control={form.control}
        name="nickname"
        testID="inviteeName"
        placeholder={t('InviteesName')}
        rules={{ required: true, validate: isWritten }}
        {...input}
        error={t('TheFieldIsRequired')}
        onSubmitEditing={goOn}
      />
      <ConnectedPeople timelineId={timelineId} />
    </>
  )
}

/**
 * Comes last, and only for a sender who still has a default name. It fills `yourName` in the same
 * form that holds the invited person's `nickname`.
 */
export function SenderPage({ form, goOn }: InviteFlow) {
  const { t } = useTranslation()
  return (
    <>
      <Title>{t('inviteFlowFormTitle3')}</Title>
      <FormInput
        control={form.control}
        name="yourName"
        testID="yourName"
        placeholder={t('yourName')}
        rules={{ required: true, validate: isWritten }}
        {...input}
        error={t('TheFieldIsRequired')}
        onSubmitEditing={goOn}
      />
    </>
  )
}

/** Those who follow the child already. */
function ConnectedPeople({ timelineId }: { timelineId: string }) {
  const { t } = useTranslation()
  const babyName = useCustomSelector(nameOn(timelineId))
  // There may be no entry for this Timeline yet, hence the optional step. A missing list and an
  // empty one both end in no section at all.
  const people = useCustomSelector(inviteesOn(timelineId))?.acceptedInvitees
  const known = useCustomSelector((state) => state.inviteesData)
  // Must stay below the hooks, which React needs to run in the same order on each render.
  if (!people?.length) return null

  return (
    <View style={styles.people}>
      <Text variant="semiBold14" style={styles.heading}>
        {t('inviteFlowTitleOfInveteesList', { babyName })}
      </Text>
      <Strip contentContainerStyle={styles.row}>
        {people.map(({ uid, inviteeName, account: { user } }) => {
          // A nickname found in `inviteesData` under the user's id wins over the name in the
          // invitation. With `||`, an empty nickname falls back too, not only a missing one.
          const nickname = known?.[user.id]?.nickname || inviteeName
          // The same order for the picture. It may end up undefined, as a user need not have any
          // media.
          const picture = known?.[user.id]?.file_path || user.media?.file_path
          return (
            <View key={uid} style={styles.person}>
              <Avatar user={{ nickname, file_path: picture }} size={50} oneBackgroundColor={white20} />
              <Text numberOfLines={2} style={styles.name}>
                {nickname}
              </Text>
            </View>
          )
        })}
      </Strip>
    </View>
  )
}

export function ContentPage({ form, viewAccess, setViewAccess }: InviteFlow) {
  const { t } = useTranslation()
  const { TIMELINE, TIMELINE_AND_MOMENTS } = accessToContent
  // Both options follow from this one value, so exactly one is marked: whatever isn't
  // `TIMELINE_AND_MOMENTS` counts as the Timeline alone. The description below switches with it.
  const isWhole = viewAccess === TIMELINE_AND_MOMENTS
  // Serves as the visible title and as the label of the radio group, so a screen reader names the
  // group by the same question. The nickname is read once per render, which is enough because it
  // is typed on another page.
  const question = t('inviteFlowFormTitle2', { invitesName: form.getValues('nickname') })
  return (
    <>
      <Title>{question}</Title>
      <View role="radiogroup" aria-label={question} style={styles.options}>
        <Option
          testID="timelineAndMomentsSelector"
          title={t('shareFormOption')}
          isChosen={isWhole}
          onPress={() => setViewAccess(TIMELINE_AND_MOMENTS)}
        >
          <TimeLineIcon />
          <Text variant="semiBold16">+</Text>
          <MomentsIcon />
        </Option>
        <Option title={t('Timeline')} isChosen={!isWhole} onPress={() => setViewAccess(TIMELINE)}>
          <TimeLineIcon />
        </Option>
      </View>
      <Text variant="medium14" style={styles.description}>
        {t(isWhole ? 'accessToTimelineAndMommentsText' : 'accessToTimelineText')}
      </Text>
    </>
  )
}

/**
 * Shows at once what a role means: the first three capabilities stand for both roles, and choosing
 * the contributor adds a fourth line.
 */
export function RolePage({ form, role, setRole }: InviteFlow) {
  const { t } = useTranslation()
  const { VIEWER, CONTRIBUTOR } = accessToAdding
  const question = t('inviteFlowFormTitle1', { invitesName: form.getValues('nickname') })
  return (
    <>
      <Title>{question}</Title>
      <View role="radiogroup" aria-label={question} style={styles.options}>
        <Option title={t('Viewer')} isChosen={role === VIEWER} onPress={() => setRole(VIEWER)} />
        <Option
          testID="contributorRoleSelector"
          title={t('Contributor')}
          isChosen={role === CONTRIBUTOR}
          onPress={() => setRole(CONTRIBUTOR)}
        />
      </View>
      <View style={styles.capabilities}>
        <Capability icon={<Eye />} text="SeeContent" />
        <Capability icon={<Like />} text="LikeContent" />
        <Capability icon={<Comment />} text="comment">
          <CommentHint />
        </Capability>
        {role === CONTRIBUTOR && <Capability icon={<AddContent />} text="AddContent" />}
      </View>
    </>
  )
}

function CommentHint() {
  const { t } = useTranslation()
  // Both the point to measure and the anchor of the popover. Its view has `collapsable={false}`
  // because Android may otherwise drop a plain wrapper from the native tree, and nothing would be
  // left to measure.
  const sign = useRef<ComponentRef<typeof View>>(null)
  // Position and open state in one: undefined means closed. The check has to compare with
  // undefined, because 0 is a proper position at the left edge.
  const [left, setLeft] = useState<number>()
  // The hint opens only once the measurement has come back. Its left edge follows the question
  // mark but stops where the balloon still fits: in a window 390 wide the limit is 390 - 220 =
  // 170, so a mark at 300 gives 170 and one at 100 gives 100.
  const open = () => sign.current?.measureInWindow((x) => setLeft(Math.min(x, DeviceMetrics.window.width - balloon)))
  const close = () => setLeft(undefined)
  return (
    <View ref={sign} collapsable={false}>
      <CustomPressable aria-label={t('CommentAccess')} hitSlop={HIT_SLOP.regular} onPress={open}>
        <QuestionIcon width={20} height={20} />
      </CustomPressable>
      <Popover anchor={sign} isShown={left !== undefined} placement="above" veilColor={black25} onClose={close}>
        <CustomPressable buttonStyle={[styles.mirrored, { left }]} onPress={close}>
          <TooltipContent
            tooltipName={TooltipsNamesEnum.SHARE_FLOW_COMMENT}
            text={t('commentTooltipText')}
            textStyles={styles.hint}
            textWrapperStyles={styles.mirrored}
          />
        </CustomPressable>
      </Popover>
    </View>
  )
}

const Title = ({ children }: { children: string }) => (
  <Text role="heading" style={styles.title}>
    {children}
  </Text>
)

interface OptionProps {
  title: string
  isChosen: boolean
  onPress: () => void
  testID?: string
  /**
   * Pictures beside the title. They are hidden from screen readers, which get the title and the
   * checked state instead.
   */
  children?: ReactNode
}

/**
 * One choice of a radio group. It keeps no state: the page passes `isChosen` and changes the value
 * in `onPress`, so choosing one option clears the other.
 */
const Option = ({ title, isChosen, onPress, testID, children }: OptionProps) => (
  <CustomPressable
    role="radio"
    aria-checked={isChosen}
    testID={testID}
    buttonStyle={[styles.option, isChosen && styles.chosen]}
    onPress={onPress}
  >
    <Text variant="semiBold16">{title}</Text>
    <View aria-hidden style={styles.marks}>
      {children}
    </View>
  </CustomPressable>
)

/**
 * Takes the key of a text and translates it here, so callers pass keys and not finished words.
 * `children` follow the text in the same row, as the comment hint does.
 */
const Capability = ({ icon, text, children }: { icon: ReactNode; text: TextKey; children?: ReactNode }) => {
  const { t } = useTranslation()
  return (
    <View style={styles.capability}>
      {icon}
      <Text variant="semiBold14">{t(text)}</Text>
      {children}
    </View>
  )
}

/**
 * Leaves 15 on either side when centred. The styles below read it while the module loads, so it
 * has to be declared before them.
 */
const width = DeviceMetrics.window.width - 30
/** How wide the one of the hint is. */
const balloon = 220

const styles = StyleSheet.create({
  title: {
    marginHorizontal: 25,
    fontFamily: FONT_MONTSERRAT.SEMI_BOLD,
    fontSize: 17,
    lineHeight: 24,
    textAlign: 'center',
  },
  input: { height: 45, borderWidth: 0, borderRadius: 15 },
  field: { width, marginTop: 20 },
  error: {
    alignSelf: 'center',
    marginTop: 10,
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: alertDefault,
    color: white,
    fontSize: 12,
  },
  people: { width: '100%', marginTop: 28 },
  heading: { marginHorizontal: 25, textAlign: 'center' },
  row: { flexGrow: 1, justifyContent: 'center', gap: 25, marginTop: 14, paddingHorizontal: 15 },
  person: { width: 62, alignItems: 'center' },
  name: { marginTop: 6, fontSize: 11, textAlign: 'center' },
  options: { width, marginTop: 20, gap: 10 },
  option: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    height: 48,
    paddingHorizontal: 16,
    borderRadius: 10,
    backgroundColor: white35,
  },
  chosen: { backgroundColor: white },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  description: { width, marginTop: 14, lineHeight: 20, textAlign: 'center' },
  capabilities: { width, marginTop: 14, gap: 4, paddingHorizontal: 16 },
  capability: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  /** The balloon points down at its right, where there is no room for it: it is turned round, and its text back. */
  mirrored: { transform: [{ scaleX: -1 }] },
  hint: { fontSize: 12, lineHeight: 18, color: txtIcnDefault },
})

/**
 * What both name fields have in common. It reads `styles` while the module loads and so must stay
 * below them; the pages above may use it because they run later. `submitBehavior: 'submit'`
 * reports the return key without taking the focus away, so the keyboard stays open if the name is
 * turned down. `as const` keeps the words as literal types, which the props of the input ask for.
 */
const input = {
  style: styles.input,
  containerStyle: styles.field,
  errorStyles: styles.error,
  showError: true,
  autoCapitalize: 'sentences',
  autoComplete: 'name',
  returnKeyType: 'next',
  submitBehavior: 'submit',
} as const
