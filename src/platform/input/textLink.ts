/** Makes a part of a text something to press. */
export const textLink = (onPress?: () => void) => (onPress ? { onPress, role: 'link' as const } : {})
