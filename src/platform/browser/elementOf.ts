import type { VideoView } from 'expo-video'
import type { ComponentRef, Ref } from 'react'
import type { ScrollView, TextInput, View } from 'react-native'

type ViewOnPage = ComponentRef<typeof View | typeof TextInput | typeof ScrollView>

// In a browser every view is an element of the page. The types are those of a phone and don't know it.

export const elementOf = (view: ViewOnPage | null) => view as unknown as HTMLElement

/** Lets a view fill a reference to its element. */
export const elementRef = (ref: Ref<HTMLElement>) => ref as unknown as Ref<ComponentRef<typeof View>>

export const elementOfVideo = (view: VideoView | null): HTMLVideoElement | null => view?.nativeRef.current ?? null
