/*
 * Binds one text field to react-hook-form: the controller gives the value, the handlers and the
 * failed rule, and what is typed goes back through it. The name decides more than where the value
 * is stored, as it also chooses the eye and, for some names, the length limit. Whether the text is
 * hidden is state of this component alone, which the form never sees. Props that are not picked
 * out by name are spread last onto the input, so a returnKeyType from the caller replaces "done".
 */
import { type ComponentProps, useState } from 'react'
import { type Control, type FieldValues, type Path, type RegisterOptions, useController } from 'react-hook-form'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { Text } from '../Text'
import { TextInput } from '../TextInput'
import { btnDisabled, ELEMENTS_DIMENSIONS, textStyles, transparent, txtQuiet, white } from '../tokens'
import { ErrorText } from './ErrorText'
import { EyeButton } from './EyeButton'
import { longestPassword } from './rules'

type InputProps = ComponentProps<typeof TextInput>

interface FormInputProps<Values extends FieldValues>
  extends Pick<
    InputProps,
    | 'keyboardType'
    | 'autoCapitalize'
    | 'autoComplete'
    | 'multiline'
    | 'editable'
    | 'maxLength'
    | 'placeholder'
    | 'testID'
    | 'returnKeyType'
    | 'submitBehavior'
    | 'onSubmitEditing'
  > {
  control: Control<Values>
  /** "password", "cpassword" and "passwordc" hide what is typed and have an eye to show it. */
  name: Path<Values>
  /**
   * The options left out here are those that useController does not accept in its rules either.
   */
  rules?: Omit<RegisterOptions<Values, Path<Values>>, 'disabled' | 'valueAsNumber' | 'valueAsDate' | 'setValueAs'>
  /** Shown where the failed rule has no message of its own. */
  error?: string
  /**
   * Without it no message appears, but a failed rule still marks the input as invalid through
   * aria-invalid.
   */
  showError?: boolean
  errorStyles?: StyleProp<TextStyle>
  /** Lays the placeholder over the field, centred, in place of the field's own. */
  customPlaceholder?: boolean
  /**
   * Counts only for names without an eye; with one, isHidden decides.
   */
  secure?: boolean
  style?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
}

const withEye = ['password', 'cpassword', 'passwordc']
/**
 * For these two, longestPassword replaces whatever maxLength the caller gives. The name
 * "passwordc" has the eye but keeps maxLength, which is 30 by default.
 */
const cutPasswords = ['password', 'cpassword']

/** The text field of the app's forms, with the message of what is wrong with it. */
export function FormInput<Values extends FieldValues>({
  control,
  name,
  rules,
  error,
  showError = false,
  errorStyles,
  placeholder,
  customPlaceholder = false,
  secure = false,
  maxLength = 30,
  keyboardType = 'default',
  autoCapitalize = 'none',
  style,
  containerStyle,
  ...input
}: FormInputProps<Values>) {
  const { field, fieldState } = useController({ control, name, rules })
  const [isHidden, setIsHidden] = useState(true)
  const hasEye = withEye.includes(name)
  // The hint is drawn before the input and so lies beneath it. That is why seeThrough comes last
  // among the styles: a background from the caller would otherwise cover the hint. The first
  // character typed removes both.
  const isOverlaid = customPlaceholder && !field.value
  // A rule given as a bare true fails with an empty message, so error is shown instead. If that is
  // missing too, nothing is drawn.
  const complaint = showError && fieldState.error && (fieldState.error.message || error)

  return (
    <View style={[styles.block, containerStyle]}>
      <View style={styles.row} testID={`inputWrapper_${name}`}>
        {isOverlaid && (
          <View style={styles.overlay}>
            <Text variant="semiBold16" style={styles.hint}>
              {placeholder}
            </Text>
          </View>
        )}
        <TextInput
          ref={field.ref}
          value={field.value ?? ''}
          placeholder={customPlaceholder ? undefined : placeholder}
          aria-label={placeholder}
          aria-invalid={fieldState.invalid}
          secureTextEntry={hasEye ? isHidden : secure}
          maxLength={cutPasswords.includes(name) ? longestPassword : maxLength}
          keyboardType={keyboardType}
          autoCapitalize={autoCapitalize}
          returnKeyType="done"
          style={[styles.input, hasEye && styles.besideEye, style, isOverlaid && styles.seeThrough]}
          onChangeText={field.onChange}
          onBlur={field.onBlur}
          {...input}
        />
        {hasEye && <EyeButton isHidden={isHidden} onChange={setIsHidden} />}
      </View>
      {!!complaint && (
        <ErrorText style={errorStyles} testID={`errorText_${name}`}>
          {complaint}
        </ErrorText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { alignSelf: 'center', width: ELEMENTS_DIMENSIONS.buttonAndInputWidth },
  row: { flexDirection: 'row', justifyContent: 'center' },
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  hint: { color: txtQuiet },
  input: {
    width: '100%',
    height: 60,
    paddingHorizontal: 20,
    borderWidth: 1,
    borderColor: btnDisabled,
    borderRadius: 30,
    backgroundColor: white,
    ...textStyles.semiBold16,
    textAlign: 'center',
    textAlignVertical: 'center',
  },
  besideEye: { paddingHorizontal: 48 },
  seeThrough: { backgroundColor: transparent },
})
