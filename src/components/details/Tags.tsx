/*
 * Sets up `TagsInput` for the keywords of an entry, with its texts, its icon for removal and its
 * reaction to a full list. It holds no state: `tags` comes from the parent, and each change goes
 * back whole through `updateTagState`. A space ends a keyword here, so no keyword typed in this
 * field can contain one.
 */
import { StyleSheet, View } from 'react-native'
import { errorModalKeywordLimitPopUp } from '@/bridge/popUps'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard } from '@/platform/input/keyboard'
import { CrossSmall } from '../icons/CrossSmall'
import { Text } from '../Text'
import { btnDisabled, txtIcnDefault, txtQuiet } from '../tokens'
import { DetailLabel } from './DetailLabel'
import { TagsInput } from './TagsInput'
import type { TagState } from './tagState'

interface TagsProps {
  /**
   * Holds the unfinished word beside the finished keywords, so the parent has to store both, or
   * the field would lose what is being typed.
   */
  tags: TagState
  /** Gets the whole new state after every change. */
  updateTagState: (tags: TagState) => void
  /** Says above the field how it works. */
  label?: boolean
  /** How many keywords there can be. */
  limitation?: number
  onFocus?: () => void
}

/** The keywords of an entry. */
export function Tags({ tags, updateTagState, label = false, limitation, onFocus }: TagsProps) {
  const { t } = useTranslation()
  return (
    <View>
      {label && (
        <Text variant="medium13" style={styles.hint}>
          {t('descriptionTagLabel')}
        </Text>
      )}
      <TagsInput
        tags={tags}
        updateState={updateTagState}
        keysForTag=" "
        tagLimit={limitation}
        onFocus={onFocus}
        onHandleLimitationError={() => {
          // Comes up when text is added to a full list, and also when a paste fits only in part.
          // With a limit of 8 and seven keywords, "sun sea " makes "sun" the eighth, leaves "sea"
          // in the field and ends up here. The keyboard goes first, so that it does not stand in
          // the way of the message.
          hideKeyboard()
          errorModalKeywordLimitPopUp()
        }}
        leftElement={<DetailLabel>{t('Keywords')}</DetailLabel>}
        deleteLabel={t('removeKeyword')}
        deleteElement={
          <View style={styles.delete}>
            <CrossSmall width={18} height={18} stroke={txtIcnDefault} />
          </View>
        }
        placeholder={t('addKeywords')}
        aria-label={t('addKeywords')}
        autoCorrect={false}
        autoCapitalize="none"
        keyboardAppearance="dark"
        style={styles.input}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  hint: { paddingTop: 14, color: txtQuiet },
  input: { fontSize: 14 },
  delete: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: btnDisabled,
  },
})
