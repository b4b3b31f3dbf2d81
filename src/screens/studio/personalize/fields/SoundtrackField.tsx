/*
 * Lists the soundtracks that an item offers under one title: as a group of radio buttons while the
 * form is filled in, and cut down to the chosen one in the preview. The choice comes in as `value`
 * and leaves through `onChange`, while what can be heard lives in `soundtrack`, so the chosen
 * track and the sounding one are two separate things.
 */
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { btnDisabled, white } from '@/components/tokens'
import type { TemplateItem } from '@/store'
import type { useSoundtrack } from '../useSoundtrack'
import { StudioAudioElement } from './StudioAudioElement'

interface SoundtrackFieldProps {
  item: TemplateItem
  value: string
  isPreview: boolean
  soundtrack: ReturnType<typeof useSoundtrack>
  onChange: (value: string) => void
}

/** The music of the film. */
export function SoundtrackField({ item, value, isPreview, soundtrack, onChange }: SoundtrackFieldProps) {
  const { options = [], textPlaceholder, previewPlaceholder } = item
  const { activeAudioState, toggle } = soundtrack
  // In the preview its own title goes first, and the one of the form steps in where there is none.
  const title = isPreview ? previewPlaceholder || textPlaceholder : textPlaceholder
  return (
    <View role={isPreview ? undefined : 'radiogroup'} aria-label={title} style={styles.box}>
      <Text variant="semiBold14" style={styles.title}>
        {title}
      </Text>
      {options
        .filter(({ photoUrl }) => !isPreview || photoUrl === value)
        .map(({ photoUrl, soundtrackName = '' }) => (
          <StudioAudioElement
            key={photoUrl}
            trackName={soundtrackName}
            selected={photoUrl === value}
            isPreview={isPreview}
            audio={activeAudioState?.url === photoUrl ? activeAudioState : undefined}
            onPress={() => {
              // Pressing the chosen row again hands over the same address, so the choice stays and
              // only the sound is paused or goes on.
              onChange(photoUrl)
              toggle(photoUrl)
            }}
          />
        ))}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    marginHorizontal: 15,
    marginVertical: 10,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: btnDisabled,
    borderRadius: 15,
    backgroundColor: white,
  },
  title: {
    paddingHorizontal: 15,
    paddingVertical: 12,
    lineHeight: 19,
    textAlign: 'center',
    borderBottomWidth: 1,
    borderBottomColor: btnDisabled,
  },
})
