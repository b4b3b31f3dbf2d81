/*
 * Leads through two steps, picking Timelines and giving the group a cover and a name. Creating
 * begins with the picking, editing with the name. One button at the bottom moves on from picking
 * or saves, and the steps share the state of useGroupEditor, so going back and forth loses nothing
 * that it holds.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { RootParams } from '@/bridge/routes'
import { SolidButton } from '@/components/buttons/SolidButton'
import { Header } from '@/components/headers/Header'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { Text } from '@/components/Text'
import {
  bgDefault,
  btnDefault,
  btnDisabled,
  DeviceMetrics,
  txtDisabled,
  txtIcnDefault,
  white,
} from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { DeleteGroupButton } from './DeleteGroupButton'
import { GroupCoverAndName } from './GroupCoverAndName'
import { GroupTimelines } from './GroupTimelines'
import { useGroupEditor } from './useGroupEditor'

/** Several Timelines to look at as one: which ones, and what they are called together. */
export function CreateGroupOfSubjectsScreen() {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const navigation = useNavigation()
  // Without parameters the screen creates a group.
  const isEditing = !!useRoute<RouteProp<RootParams, 'CreateGroupOfSubjects'>>().params?.editMode
  const editor = useGroupEditor(isEditing)
  const [isPicking, setIsPicking] = useState(!isEditing)
  // Holds for either order: creating starts with isPicking true and isEditing false, editing with
  // the reverse. Once both are equal, the second step is on screen.
  const isFirstStep = isPicking !== isEditing
  // A group takes at least two Timelines; with fewer, the button is disabled in both steps.
  const isReady = editor.chosen.length > 1

  // From the second step back to the first, where isPicking is the opposite of isEditing; from the
  // first step it leaves the screen.
  const back = () => (isFirstStep ? navigation.goBack() : setIsPicking(!isEditing))
  // The flag is true on the second step, where going back must change the step instead of leaving.
  useScreenBack(back, !isFirstStep)

  const goOn = async () => {
    // Picking does not save by itself: it leads to the name, from where the group is saved.
    if (isPicking) return setIsPicking(false)
    // With this result the picking opens again, so that the Timelines can be chosen anew. Other
    // results leave the step as it is.
    if ((await editor.save()) === 'timelinesGone') setIsPicking(true)
  }
  const next = isPicking ? t('Next') : t('switchTimelineButtonTitleCreateGroup')

  return (
    <View style={styles.screen}>
      <Header
        titleText={t(isEditing ? 'editGroupHeaderTitle' : 'createGroupHeaderTitle')}
        renderCross={isFirstStep}
        onPress={back}
        rightItem={isEditing && <DeleteGroupButton onDelete={editor.remove} />}
      />
      {isPicking ? (
        <Text variant="medium14" style={styles.description}>
          {t(isEditing ? 'editGroupDescription' : 'createGroupDescription')}
        </Text>
      ) : (
        <GroupCoverAndName {...editor} />
      )}
      <GroupTimelines
        subjects={editor.subjects}
        chosen={editor.chosen}
        isPicking={isPicking}
        onToggle={editor.toggle}
        onAdd={() => setIsPicking(true)}
      />
      <View style={[styles.button, { bottom: bottom + 15 }]}>
        <SolidButton
          title={isEditing ? t('save') : next}
          width={DeviceMetrics.window.width - 30}
          color={isReady ? btnDefault : white}
          colorTitle={isReady ? txtIcnDefault : txtDisabled}
          disabled={!isReady}
          func={goOn}
        />
      </View>
      <Preloader showPreloader={editor.isBusy} />
    </View>
  )
}

/**
 * The button starts 15 from the edge and is 30 narrower than the window, which leaves 15 on the
 * other side as well.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  description: {
    margin: 15,
    padding: 15,
    borderRadius: 12,
    overflow: 'hidden',
    lineHeight: 20,
    textAlign: 'center',
    backgroundColor: btnDisabled,
  },
  button: { position: 'absolute', start: 15 },
})
