/*
 * Runs a template through two modes of one screen: the fields are filled in, then read back, and a
 * second submit places the order. Values live in the form, photos picked on the device in
 * useTemplatePhotos, and price, gems and the order itself in useOrder; the screen ties them
 * together and keeps what is open over it. A valid first submit turns to the preview, and an order
 * that finds something wrong turns back to the fields. Picked photos return through the route
 * params and are taken up by usePickedPhoto.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { SaveResult } from '@/api/failures'
import { getCachedUrl, getCorrectImageSize } from '@/api/files/mediaFiles'
import type { RootParams } from '@/bridge/routes'
import { showToast } from '@/bridge/toasts'
import { ScaleModal } from '@/components/devicePhotos/ScaleModal'
import { useLeaving } from '@/components/forms/useLeaving'
import { GemsHeader } from '@/components/headers/GemsHeader'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { useSetParams } from '@/components/navigation/useSetParams'
import { RichText } from '@/components/RichText'
import { bgDefault, textStyles } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useWhenever } from '@/components/useWhenever'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { useTranslation } from '@/localization/translate'
import type { TemplateItem } from '@/store'
import { FormFooter } from './FormFooter'
import { CustomizeItem } from './fields/CustomizeItem'
import { NotEnoughGemsModal } from './NotEnoughGemsModal'
import { PersonalizeTemplateCard } from './PersonalizeTemplateCard'
import { CancelUploadQuestion, LeaveQuestion } from './questions'
import { TextEntrySheet } from './TextEntrySheet'
import { useLatePhotos } from './useLatePhotos'
import { useMistakes } from './useMistakes'
import { useOrder } from './useOrder'
import { useSoundtrack } from './useSoundtrack'
import { useTemplateForm } from './useTemplateForm'
import { useTemplatePhotos } from './useTemplatePhotos'
import { useWarningBanner } from './useWarningBanner'
import { WarningBanner } from './WarningBanner'

/**
 * What ScaleModal shows. The field name goes along so that the photo can be picked anew from
 * there, and the size is left out when it could not be read.
 */
interface Previewed {
  uri: string
  fieldName: string
  width?: number
  height?: number
}

/** Fills a template with the family's photos and words, reads it back, and has the film made. */
export function PersonalizeScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { bottom } = useSafeAreaInsets()
  const { params } = useRoute<RouteProp<RootParams, 'PersonalizeScreen'>>()
  // Keeps the template the screen was opened with, so that a later change of the params, such as
  // the one usePickedPhoto makes, cannot swap it under the form.
  const [template] = useState(params.template)
  // False while the fields are filled in, true while they are read back; submit does something
  // different in the two.
  const [isPreview, setIsPreview] = useState(false)
  // The text field open in TextEntrySheet; undefined closes the sheet.
  const [written, setWritten] = useState<TemplateItem>()
  const [message, setMessage] = useState<string>()
  const [previewed, setPreviewed] = useState<Previewed>()
  // Name of the field whose upload the user may stop; while it is set, CancelUploadQuestion is
  // asked.
  const [toCancel, setToCancel] = useState<string>()
  const [isBusy, run] = useBusy()

  const form = useTemplateForm(template)
  const { control, formState, getValues, handleSubmit, setError, setValue, trigger } = form
  const { isValid } = formState
  // An empty value is written without validation, so that clearing a photo does not at once mark
  // its field as wrong. A filled one is validated, which lets an earlier error go.
  const photos = useTemplatePhotos((fieldName, value) =>
    setValue(fieldName, value, { shouldDirty: true, shouldValidate: !!value }),
  )
  useLatePhotos({ template, form, wasPicked: photos.wasPicked })
  // What is missing while it is on its way is no mistake, so that no rule has been asked.
  const photoFields = template.items.filter(({ type }) => type === 'photo').map(({ key }) => key)
  // Watched by name, so the values come as a list in the order of photoFields, and a change to one
  // of them renders the screen again.
  const chosen = useWatch({ control, name: photoFields })
  // With two photo fields and one still empty this is false even if the form counts as valid.
  // Without photo fields every() is true for the empty list, and isValid alone decides.
  const isReady = isValid && chosen.every(Boolean)
  const soundtrack = useSoundtrack()
  const { fixedBanner, listBanner, ...scrolling } = useWarningBanner()
  const mistakes = useMistakes(template, scrolling.list)

  // From the fields no order is placed: wrong stays undefined and turn(true) opens the preview.
  // From the preview the order is placed, and whatever it finds wrong leads back to the fields. If
  // validation fails, mistakes.show runs instead and the mode stays. ordering and turn are
  // declared further down, which works because they are read when submit runs, not when it is
  // created.
  const submit = () =>
    run(() =>
      handleSubmit(async (formData) => {
        // Undefined means that nothing is wrong, 'photos' that photos are lost, and an object with
        // a field names the text that cannot be used.
        const wrong = isPreview ? await ordering.order(formData) : undefined
        if (wrong === 'photos') {
          // Hands over the submitted value of every photo field by key, with an empty string where
          // there was none.
          await photos.dropLost(Object.fromEntries(photoFields.map((key) => [key, formData[key] ?? ''])))
        } else if (wrong?.field) {
          // Set by hand, since this comes from the order and not from the rules of the form.
          setError(wrong.field, { type: 'letters', message: t('studioUnknownLetters') })
        }
        // Turns after the photos are dropped or the error is set, so that the fields appear with
        // the mistake already marked.
        turn(!wrong)
      }, mistakes.show)(),
    )
  // What is being ordered is not lost, and to discard it would not take the order back.
  const hasChanges = () => form.hasChanges() || Object.keys(photos.localMediaData).length > 0
  // One upload under way is enough; photos that failed do not count.
  const isUploading = Object.values(photos.localMediaData).some(({ status }) => status === 'uploading')
  // Leaving is questioned while there are changes and nothing is being submitted. The question it
  // returns is drawn by LeaveQuestion at the end, and noteSave is told below how the order went.
  const { noteSave, question } = useLeaving(() => hasChanges() && !isBusy, {
    isAtWork: isUploading,
    throwAway: form.finish,
  })
  // The form is finished for 'saved' alone; after any other result it stays as it is, so that the
  // order can be tried again.
  const noteOrder = (result: SaveResult) => {
    noteSave(result)
    if (result === 'saved') form.finish()
  }
  // Takes submit and is in turn called by it through ordering.order, so the two depend on each
  // other; isPreview and submit are handed over anew with each render.
  const ordering = useOrder({ template, draft: form.draft, isPreview, submit, noteOrder })
  /** Its fields as they are called by now: another phone may have changed the language. */
  const { latest } = ordering
  // The opened template decides which fields there are and in what order; the latest one only
  // overrides their properties. A key that the latest lacks keeps its old properties, because
  // spreading undefined adds nothing, and a key found only in the latest is not shown.
  const items = template.items.map((item) => ({ ...item, ...latest.items.find(({ key }) => key === item.key) }))
  // The one way between the modes. The music stops and the list goes back to its top, since the
  // content changes under the user.
  const turn = (toPreview: boolean) => {
    soundtrack.stop()
    setIsPreview(toPreview)
    scrolling.list.current?.scrollTo({ y: 0, animated: true })
  }

  // Called after useTemplatePhotos, whose pick it hands the photo to.
  usePickedPhoto(photos.pick)
  // Closes the large preview before the picker opens, as it may have been called from there. The
  // field name travels with the navigation and has to come back with the photo, or usePickedPhoto
  // ignores it.
  const openPicker = async (fieldName: string) => {
    soundtrack.stop()
    setPreviewed(undefined)
    // If access is refused the user stays here, with the music stopped and the preview closed.
    if (!(await requestMediaLibrary())) return
    navigation.navigate('StudioContentPicker', { fieldName, headerTitle: latest.name ?? '' })
  }

  // While the photo is uploading, a press asks whether to stop that instead of enlarging it. A
  // field without a value has nothing to enlarge.
  const openPreviewModal = async (fieldName: string) => {
    soundtrack.stop()
    if (photos.localMediaData[fieldName]?.status === 'uploading') return setToCancel(fieldName)
    const value = getValues(fieldName)
    if (!value) return
    const uri = getCachedUrl(value)
    // A size that cannot be read becomes undefined, and the photo is then opened without width and
    // height rather than not at all.
    const size = await getCorrectImageSize(uri).catch(() => undefined)
    setPreviewed({ uri, fieldName, ...size })
  }

  // Stops the upload first, then closes the question by clearing toCancel, and confirms it with a
  // toast for two seconds.
  const cancelUpload = () => {
    if (toCancel) photos.cancel(toCancel)
    setToCancel(undefined)
    showToast('extraToast', { text: t('studioUploadCancelText'), bottomIndent: 80 }, { duration: 2000 })
  }

  // Built once and placed in one of two spots: above the list while filling in, where it stays
  // put, and inside it in the preview, where it scrolls away.
  const top = (
    <>
      <GemsHeader backButton headerTitle={t('studioCustomizeHeaderTitle')} gems={ordering.gems} />
      <PersonalizeTemplateCard template={latest} price={ordering.price} />
    </>
  )

  // The padding under the list keeps its end clear of the footer: with a bottom inset of 34 it is
  // 144 while filling in and 204 in the preview.
  return (
    <View testID="personalizeScreen" style={styles.screen}>
      {!isPreview && top}
      <Animated.ScrollView
        ref={scrolling.list}
        bounces={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: bottom + (isPreview ? 170 : 110) }}
      >
        {isPreview && top}
        {isPreview ? (
          <Animated.View style={listBanner} onLayout={scrolling.measure}>
            <WarningBanner />
          </Animated.View>
        ) : (
          <RichText style={styles.steps}>
            {t('videoTemplateSubInfo', { count: items.filter(({ type }) => type !== 'audio_picker').length })}
          </RichText>
        )}
        {items.map((item, index) => (
          <View key={item.key} onLayout={mistakes.measureEntry(item.key)}>
            <CustomizeItem
              control={control}
              item={item}
              index={index}
              allItemsLength={items.length}
              isPreview={isPreview}
              media={photos.localMediaData[item.key]}
              soundtrack={soundtrack}
              openPicker={openPicker}
              openPreviewModal={openPreviewModal}
              handlEditText={(field) => {
                // The music stops before the sheet for writing opens.
                soundtrack.stop()
                setWritten(field)
              }}
              setShowPersonalMessageModal={setMessage}
            />
          </View>
        ))}
      </Animated.ScrollView>
      {isPreview && (
        <Animated.View style={[styles.fixedBanner, fixedBanner]}>
          <WarningBanner />
        </Animated.View>
      )}

      <FormFooter
        isPreview={isPreview}
        isReady={isReady}
        isBusy={isBusy || ordering.isOrdered}
        price={ordering.price}
        onSubmit={() => {
          // Called on a press of the button and not within submit, because submit is also handed
          // to useOrder and may run without a press.
          ordering.allowRepeat()
          submit()
        }}
        onEdit={() => {
          // The order is given up before the fields open again, so that it does not go on while
          // they are edited.
          ordering.giveUp()
          turn(false)
        }}
      />

      <TextEntrySheet
        control={control}
        item={written}
        onDone={() => {
          // Done has the rules of this one field checked; dismissing the sheet just closes it, and
          // the text typed so far stays in the form.
          if (written) trigger(written.key)
          setWritten(undefined)
        }}
        onDismiss={() => setWritten(undefined)}
      />
      <ScaleModal
        studioPreview
        asset={previewed}
        onReselectPress={isPreview ? undefined : openPicker}
        onClose={() => setPreviewed(undefined)}
      />
      <NotEnoughGemsModal
        visible={ordering.isShortOfGems}
        closeModal={ordering.hideShortage}
        gemsCount={ordering.price - ordering.gems}
      />
      <LeaveQuestion {...question} />
      <ConfirmModal
        stateModal={!!message}
        closeModal={() => setMessage(undefined)}
        title={t('personalMessageTitle')}
        description={message}
        descriptionStyles={styles.message}
        hideButton
      />
      <CancelUploadQuestion
        isAsked={!!toCancel}
        keepUploading={() => setToCancel(undefined)}
        cancelUpload={cancelUpload}
      />
    </View>
  )
}

/** Takes up what the picker comes back with, once. */
function usePickedPhoto(pick: ReturnType<typeof useTemplatePhotos>['pick']) {
  // Reads the params of the same route as the screen, which is where the picker leaves its result.
  const { mediaURL, localUri, fieldName } = useRoute<RouteProp<RootParams, 'PersonalizeScreen'>>().params
  const setParams = useSetParams<'PersonalizeScreen'>()

  useWhenever([mediaURL, localUri, fieldName], () => {
    // Needs a field and at least one source. This also ends the run that clearing the params below
    // sets off.
    if (!fieldName || !(mediaURL || localUri)) return
    pick(fieldName, { mediaURL, localUri })
    // Without clearing them, picking the same photo for the same field again would leave the
    // params unchanged, and nothing would be taken up.
    setParams({ mediaURL: undefined, localUri: undefined, fieldName: undefined })
  })
}

/**
 * fixedBanner has no top of its own; its animated style comes from useWarningBanner and is put
 * after it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  steps: { ...textStyles.medium14, marginVertical: 15, marginHorizontal: 30, lineHeight: 20, textAlign: 'center' },
  fixedBanner: { position: 'absolute', left: 0, right: 0 },
  message: { textAlign: 'left' },
})
