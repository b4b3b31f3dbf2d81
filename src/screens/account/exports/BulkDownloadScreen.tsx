/*
 * Lists the Timelines that can be packed for download, and has a link mailed for the one whose
 * button is pressed. The list lives in the store: each time the screen gains focus a workflow
 * loads it anew, and local state only tracks loading, failure and the notice to show. A row works
 * out its days of waiting and from them chooses between a new request and sending the last link
 * again. The outcome goes up through "tell", which opens the one modal that all rows share.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { checkToken } from '@/api/session/checkToken'
import { requestFailedPopUp, unlessOffline } from '@/bridge/popUps'
import { PandaArt } from '@/components/art/PandaArt'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Header } from '@/components/headers/Header'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { Text } from '@/components/Text'
import { albm2, bgDefault, black10, FONT_MONTSERRAT, transparent, txtIcnDefault, txtQuiet } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useWhenever } from '@/components/useWhenever'
import { Avatar } from '@/components/widgets/Avatar'
import { Preloader } from '@/components/widgets/Preloader'
import { serverTime } from '@/formats/serverClock'
import { useTranslation } from '@/localization/translate'
import { type TimelineExport, useCustomSelector, WorkflowRunner } from '@/store'
import { type Notice, requestLink, resendLink } from './links'
import { waitingDays } from './waitingDays'

/**
 * Pairs of translation keys for the modal, title first, one pair for each Notice. "as const" keeps
 * them as tuples of literal keys, so that they can be taken apart by position and handed to t.
 */
const notices = {
  requested: ['bulkModalSuccessTitle', 'bulkModalSuccessDescription'],
  resent: ['bulkModalLinkSentTitle', 'bulkModalLonkSentDescription'],
} as const

/** Whole Timelines to take home: a link to everything on them comes by mail. */
export function BulkDownloadScreen() {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const navigation = useNavigation()
  const timelines = useCustomSelector((state) => state.timeLinesToExport)
  // The preloader is only for a first visit with nothing in the store. A list that is already
  // there shows at once and is replaced when the new one arrives.
  const [isLoading, setIsLoading] = useState(!timelines.length)
  const [hasFailed, setHasFailed] = useState(false)
  const [notice, setNotice] = useState<Notice>()

  const isFocused = useIsFocused()
  const load = async () => {
    // Only an outcome of exactly false counts as a failure. Its text is shown in place of an empty
    // list; rows loaded earlier stay on screen without it.
    setHasFailed((await WorkflowRunner.run(['media', 'getTimelinesToExport'])) === false)
    setIsLoading(false)
  }
  useWhenever([isFocused], () => {
    // The effect also follows the loss of focus, when there is nothing to load.
    if (!isFocused) return
    checkToken()
    load()
  })
  useRetryOnline(hasFailed, load)

  const close = () => setNotice(undefined)
  // The modal stays mounted while there is no notice, and its title and description still need
  // keys, hence the fallback to one of the pairs.
  const [title, description] = notices[notice ?? 'requested']

  return (
    <View style={styles.screen}>
      <Header onPress={navigation.goBack} />
      {isLoading ? (
        <Preloader showPreloader isConfined />
      ) : (
        <FlatList
          data={timelines}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <Row timeline={item} tell={setNotice} />}
          ListHeaderComponent={
            <View style={styles.intro}>
              <Text role="heading" variant="bold18">
                {t('ExportMemories')}
              </Text>
              <Text variant="medium14" style={styles.description}>
                {t('tooltipBulk')}
              </Text>
            </View>
          }
          ListEmptyComponent={
            hasFailed ? (
              <Text role="status" variant="semiBold14" style={styles.failure}>
                {unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain'))}
              </Text>
            ) : undefined
          }
          contentContainerStyle={{ paddingBottom: bottom + 20 }}
        />
      )}
      <ConfirmModal
        stateModal={!!notice}
        closeModal={close}
        icon={<PandaArt mood="joyful" />}
        title={t(title)}
        description={t(description)}
        hideButton
      />
    </View>
  )
}

interface RowProps {
  timeline: TimelineExport
  tell: (notice: Notice) => void
}

/**
 * Days left decide everything that differs in a row: the state line, the label and colours of the
 * button, and which call it makes.
 */
function Row({ timeline, tell }: RowProps) {
  const { t } = useTranslation()
  const [isBusy, run] = useBusy()
  const { name, media } = timeline.accountSubject
  // Counted against the service's time instead of the phone's. Requested 12 days ago gives 30 - 12
  // = 18; never requested gives 0, which offers a new request.
  const days = waitingDays(timeline.requested_at, serverTime())

  const send = () =>
    run(async () => {
      // Both calls compare this row, as it was when pressed, with the list they load afterwards.
      // That reload also updates the store, so a row just requested moves on to its waiting state
      // by itself. No notice means that neither the answer nor the new list showed a success.
      const notice = await (days ? resendLink(timeline) : requestLink(timeline))
      if (notice) tell(notice)
      else requestFailedPopUp()
    })

  return (
    <View style={styles.row}>
      <Avatar size={40} user={{ nickname: name, file_path: media?.file_path }} />
      <View style={styles.names}>
        <Text variant="bold14">{name}</Text>
        <Text variant="semiBold12" style={styles.state}>
          {days ? t('contentAvailableIn', { count: days }) : t('ContentAvailable')}
        </Text>
      </View>
      <SolidButton
        title={t(days ? 'ResendLink' : 'RequestLink')}
        width={124}
        height={40}
        titleSize={14}
        titleFont={FONT_MONTSERRAT.BOLD}
        color={days ? transparent : albm2}
        colorTitle={days ? linkColor : txtIcnDefault}
        shouldRenderLoadingAnimation
        loading={isBusy}
        disabled={isBusy}
        func={send}
      />
    </View>
  )
}

/** The amber of the buttons, dark enough to be read. */
const linkColor = '#B97300'

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  intro: { gap: 10, padding: 20 },
  description: { lineHeight: 20 },
  failure: { padding: 20, textAlign: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 20,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderColor: black10,
  },
  names: { flex: 1, alignItems: 'flex-start', gap: 4 },
  state: { color: txtQuiet },
})
