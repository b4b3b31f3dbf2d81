/*
 * Shows sheets in their different forms, each opened from a button. The section keeps no open or
 * closed state of its own: every button calls present() on a ref, and that ref is handed to a
 * sheet rendered further down the same fragment. A new sheet therefore needs three things here: a
 * ref, an Opener and the mounted sheet itself. The sheets stay in the tree all the time and are
 * siblings of the examples, not their children.
 */
import { useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { BottomSheetPermissionsImagesLimited } from '@/components/popUps/BottomSheetPermissionsImagesLimited'
import {
  PermissionBottomSheet,
  PermissionBottomSheetType,
  type PermissionSheetRef,
} from '@/components/popUps/PermissionBottomSheet'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { dismissAllSheets } from '@/components/sheets/openSheets'
import { Text } from '@/components/Text'
import { TextInput } from '@/components/TextInput'
import { grdFog, textStyles } from '@/components/tokens'
import { Example } from './Example'
import { Opener } from './Opener'
import { SheetsInScreen } from './SheetsInScreen'

export function SheetsSection() {
  // The refs are null until the sheets have mounted, so the handlers use ?. and a press before
  // that does nothing. Opening through a ref does not render this section again.
  const fitted = useRef<BottomSheetRef>(null)
  // Presented from two places, the list of examples and the button inside the fitted sheet, which
  // shows one sheet stacked on another. Its own button calls dismissAllSheets, which takes no ref
  // from here.
  const high = useRef<BottomSheetRef>(null)
  const field = useRef<BottomSheetRef>(null)
  // The permission sheets receive their refs through the prop refBottomSheet, and the limited one
  // through bottomSheetRef, while a plain BottomSheet takes ref.
  const media = useRef<PermissionSheetRef>(null)
  const notifications = useRef<PermissionSheetRef>(null)
  const invite = useRef<PermissionSheetRef>(null)
  const limited = useRef<BottomSheetRef>(null)

  return (
    <>
      <Example name="BottomSheet">
        <Opener title="As high as its content" onPress={() => fitted.current?.present()} />
        <Opener title="80% of the screen" onPress={() => high.current?.present()} />
        <Opener title="With a text field" onPress={() => field.current?.present()} />
      </Example>
      <SheetsInScreen />
      <Example name="PermissionBottomSheet">
        <Opener title="Photos" onPress={() => media.current?.present()} />
        <Opener title="Notifications" onPress={() => notifications.current?.present()} />
        <Opener title="Invite sent" onPress={() => invite.current?.present()} />
      </Example>
      <Example name="BottomSheetPermissionsImagesLimited">
        <Opener title="Limited access" onPress={() => limited.current?.present()} />
      </Example>

      <BottomSheet ref={fitted} label="As high as its content">
        <View style={styles.content}>
          <Text style={styles.title}>As high as its content</Text>
          <Opener title="Another one above" onPress={() => high.current?.present()} />
        </View>
      </BottomSheet>
      <BottomSheet ref={high} label="80% of the screen" height="80%">
        <View style={styles.content}>
          <Text style={styles.title}>80% of the screen</Text>
          <CustomPressable title="Close all" onPress={dismissAllSheets} />
        </View>
        <ScrollView contentContainerStyle={styles.content}>
          {Array.from({ length: 30 }, (_, i) => (
            <Text key={i}>Row {i + 1}</Text>
          ))}
        </ScrollView>
      </BottomSheet>
      <BottomSheet ref={field} label="With a text field" handle="cross" background={fog} closesWithKeyboard>
        <View style={styles.content}>
          <TextInput autoFocus placeholder="Goes with the keyboard" style={styles.title} />
        </View>
      </BottomSheet>
      <PermissionBottomSheet refBottomSheet={media} type={PermissionBottomSheetType.MEDIA_PERMISSION} />
      <PermissionBottomSheet refBottomSheet={notifications} type={PermissionBottomSheetType.NOTIFICATION_PERMISSION} />
      <PermissionBottomSheet refBottomSheet={invite} type={PermissionBottomSheetType.INVITE_SENT} />
      <BottomSheetPermissionsImagesLimited bottomSheetRef={limited} />
    </>
  )
}

/**
 * Kept outside the component so that each render passes the same object. It stands below its use,
 * which works because the component reads it only when it renders, after the module has been
 * evaluated.
 */
const fog = { colors: grdFog }

/**
 * In content, paddingBottom wins over padding, which leaves 40 below and 20 on the other sides.
 */
const styles = StyleSheet.create({
  content: { gap: 20, padding: 20, paddingBottom: 40 },
  title: { ...textStyles.bold20 },
})
