import { type ComponentProps, useState } from 'react'
import {
  type Control,
  type FieldError,
  type FieldValues,
  type Path,
  type RegisterOptions,
  useController,
} from 'react-hook-form'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { Text } from '../Text'
import { TextInput } from '../TextInput'
import { alertDefault, btnDisabled, DeviceMetrics, FONT_MONTSERRAT, transparent, txtMute } from '../tokens'
import { EyeButton } from './EyeButton'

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
  rules?: Omit<RegisterOptions<Values, Path<Values>>, 'disabled' | 'valueAsNumber' | 'valueAsDate' | 'setValueAs'>
  errors?: Pick<FieldError, 'message'>
  /** Shown where the failed rule has no message of its own. */
  error?: string
  showError?: boolean
  errorStyles?: StyleProp<TextStyle>
  /** Lays the placeholder over the field, centred, in place of the field's own. */
  customPlaceholder?: boolean
  secure?: boolean
  /** The eye's distance from the left edge. */
  iconPosition?: number
  style?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
}

const withEye = ['password', 'cpassword', 'passwordc']
const newPasswords = ['password', 'cpassword']
const longestNewPassword = 20

/** The text field of the app's forms, with the message of what is wrong with it. */
export function FormInput<Values extends FieldValues>({
  control,
  name,
  rules,
  errors,
  error,
  showError = false,
  errorStyles,
  placeholder,
  customPlaceholder = false,
  secure = false,
  maxLength = 30,
  keyboardType = 'default',
  autoCapitalize = 'none',
  iconPosition,
  style,
  containerStyle,
  ...input
}: FormInputProps<Values>) {
  const { field } = useController({ control, name, rules })
  const [isHidden, setIsHidden] = useState(true)
  const hasEye = withEye.includes(name)
  const isOverlaid = customPlaceholder && !field.value
  const { width } = StyleSheet.flatten([styles.input, style]) as TextStyle

  return (
    <View style={[styles.block, containerStyle]}>
      <View style={!customPlaceholder && styles.row} testID={`inputWrapper_${name}`}>
        {isOverlaid && (
          <View style={styles.overlay}>
            <Text style={styles.hint}>{placeholder}</Text>
          </View>
        )}
        <TextInput
          ref={field.ref}
          value={field.value ?? ''}
          placeholder={customPlaceholder ? undefined : placeholder}
          aria-label={placeholder}
          aria-invalid={!!errors}
          secureTextEntry={hasEye ? isHidden : secure}
          maxLength={newPasswords.includes(name) ? longestNewPassword : maxLength}
          keyboardType={keyboardType}
          autoCapitalize={autoCapitalize}
          returnKeyType="done"
          style={[styles.input, style, isOverlaid && styles.seeThrough]}
          onChangeText={field.onChange}
          onBlur={field.onBlur}
          {...input}
        />
        {hasEye && <EyeButton isHidden={isHidden} onChange={setIsHidden} left={iconPosition} />}
      </View>
      {errors && showError && (
        <Text role="alert" style={[styles.error, { maxWidth: width }, errorStyles]} testID={`errorText_${name}`}>
          {errors.message || error}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { alignSelf: 'center' },
  row: { flexDirection: 'row' },
  overlay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  hint: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, fontSize: 16, color: txtMute },
  input: {
    width: DeviceMetrics.window.width - 100,
    height: 60,
    borderWidth: 1,
    borderColor: btnDisabled,
    borderRadius: 30,
    fontFamily: FONT_MONTSERRAT.SEMI_BOLD,
    fontSize: 16,
    textAlign: 'center',
    textAlignVertical: 'center',
  },
  seeThrough: { backgroundColor: transparent },
  error: { marginTop: 10, fontFamily: FONT_MONTSERRAT.SEMI_BOLD, fontSize: 13, color: alertDefault },
})
