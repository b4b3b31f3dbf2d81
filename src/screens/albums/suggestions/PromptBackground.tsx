/*
 * Passes the gradient held in the promptGradient store to the animated background and follows its
 * changes.
 */
import { useStore } from 'zustand'
import { AnimatedGradientBackground } from '@/components/albums/AnimatedGradientBackground'
import { promptGradient } from './promptGradient'

export const PromptBackground = () => <AnimatedGradientBackground gradient={useStore(promptGradient).gradient} />
