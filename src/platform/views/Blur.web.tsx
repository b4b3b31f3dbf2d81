import { BlurView } from 'expo-blur'
import type { Blur as PhoneBlur } from './Blur'

export const Blur: typeof PhoneBlur = (props) => <BlurView {...props} />
