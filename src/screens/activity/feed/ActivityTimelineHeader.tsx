/*
 * Shows the subject's avatar beside the title, and a filter button that sets isFilterActivityOpen
 * in the store. The sheet itself is rendered by the screen, so the button only raises that flag.
 * Pressing the avatar starts a change of picture, and the flow for it is rendered next to the
 * header.
 */
import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Header } from '@/components/headers/Header'
import { FilterIcon } from '@/components/icons/menu/FilterIcon'
import { Text } from '@/components/Text'
import { alertDefault, bgDefault, HIT_SLOP, white } from '@/components/tokens'
import { CurrentSubjectAvatar } from '@/components/widgets/CurrentSubjectAvatar'
import { useTranslation } from '@/localization/translate'
import { useSubjectAvatarChange } from '@/screens/avatars'
import { StateHelper, useCustomSelector } from '@/store'

/** Whose activity it is, and which of it is shown. */
export function ActivityTimelineHeader() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Both parts are needed: choose starts the change and flow is what gets rendered for it. Without
  // choose the avatar can't be pressed.
  const avatar = useSubjectAvatarChange()
  // Follows the applied filter and not the ticks in an open sheet, so the dot appears after
  // applying.
  const isFiltered = useCustomSelector((state) => state.filterActivity.length > 0)
  // The avatar can be changed only if the subject on screen is among the account's own. With an
  // empty accountSubjects this is false and the press is disabled.
  const isOwn = useCustomSelector(({ accountSubjects, accountSubjectsId }) =>
    accountSubjects.some(({ uid }) => uid === accountSubjectsId),
  )

  return (
    <>
      <Header
        renderCross
        onPress={navigation.goBack}
        titleAlign="flex-start"
        titleText={
          <View style={styles.title}>
            <CustomPressable
              aria-label={t('pickerModalAvatarHeaderTitle')}
              disabled={!isOwn || !avatar.choose}
              onPress={avatar.choose}
            >
              <CurrentSubjectAvatar />
            </CustomPressable>
            <Text role="heading" variant="bold16">
              {t('Activity')}
            </Text>
          </View>
        }
        rightItem={
          <CustomPressable
            aria-label={t('FilterTimelineBy')}
            hitSlop={HIT_SLOP.small}
            buttonStyle={styles.filter}
            onPress={() => StateHelper.setIn(['isFilterActivityOpen'], true)}
          >
            <FilterIcon />
            {isFiltered && <View style={styles.dot} />}
          </CustomPressable>
        }
      />
      {avatar.flow}
    </>
  )
}

/**
 * The dot sticks out slightly over the 40-point button. Its white border of 2 on each side leaves
 * 12 of the 16 points coloured and sets it off from the button.
 */
const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  filter: { width: 40, height: 40, borderRadius: 20, backgroundColor: bgDefault },
  dot: {
    position: 'absolute',
    top: -2,
    end: -1,
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 2,
    borderColor: white,
    backgroundColor: alertDefault,
  },
})
