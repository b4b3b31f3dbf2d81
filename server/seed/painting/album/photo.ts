/*
 * Defines a photo as a shape and a drawing callback, and turns one into a finished picture. A
 * photo knows nothing of its name or exact size; compose looks up the size, seeds the randomness
 * from the name and runs the callback with both. The figures, family and clothes here are shared
 * building blocks that callbacks place in their front layer.
 */
import type { Picture } from '../../../drawing/picture.ts'
import type { Frame } from '../../../drawing/places.ts'
import { randomOf } from '../../../drawing/random.ts'
import { at, shadow } from '../../../drawing/shapes.ts'
import { type Arms, child, type Look, type Outfit } from '../people.ts'

const shapes = { wide: [1333, 1000], tall: [1000, 1333], square: [1000, 1000], panorama: [2900, 1000] } as const

export interface Photo {
  shape: keyof typeof shapes
  /**
   * Returns the layers without a size, since compose supplies that from the shape.
   */
  draw(frame: Frame): Omit<Picture, 'width' | 'height'>
}

export const photo = (shape: Photo['shape'], draw: Photo['draw']): Photo => ({ shape, draw })

/** The same name always gives the same picture. */
export function compose(name: string, { shape, draw }: Photo): Picture {
  const [width, height] = shapes[shape]
  // The generator is seeded afresh per call, so renaming a picture rearranges its scattered
  // pieces, and so can an extra random() early in its callback.
  return { width, height, ...draw({ width, height, random: randomOf(name) }) }
}

type Small = [x: number, y: number, scale: number, outfit: Outfit, arms?: Arms, look?: Look]

/**
 * The shadow comes first so that the child is painted over it. Here y is the ground line: at scale
 * 4.4 a standing child gets a shadow of 193.6 placed 17.6 above y. A sitting one gets a broader
 * shadow, 64 per unit of scale instead of 44.
 */
const small =
  (name: string, pose: 'sit' | 'stand') =>
  (...[x, y, scale, outfit, arms, look]: Small) =>
    shadow(x, y - 4 * scale, (pose === 'sit' ? 64 : 44) * scale) +
    at(x, y, scale, child(name, pose, outfit, arms, look))

/** Mia in her first year, and once she has hair. */
export const babySits = small('baby-light', 'sit')
export const babyStands = small('baby-light', 'stand')
export const miaSits = small('girl-light', 'sit')
export const miaStands = small('girl-light', 'stand')
export const friendStands = (name: string, ...rest: Small) => small(name, 'stand')(...rest)

/**
 * Scenes spread these and then add a turn or another colour; the override has to come after the
 * spread to win.
 */
export const mother = { head: 'woman-light', colour: '#6a8fd0' }
export const father = { head: 'man-beard-light', colour: '#c96f4f' }
export const grandmother = { head: 'old-woman-light', colour: '#9a78cc' }
export const uncle = { head: 'man-curly-hair-light', colour: '#4fa08e' }

/**
 * Checked as outfits while keeping their own keys, so a wrong name such as clothes.sumer fails to
 * compile.
 */
export const clothes = {
  mint: { colour: '#8fd3c8' },
  strawberry: { colour: '#ffd0d9', motif: 'strawberry' },
  lemon: { colour: '#ffe39a' },
  stars: { colour: '#c9d6fb', motif: 'star' },
  fox: { colour: '#fff3e6', motif: 'fox' },
  dungarees: { colour: '#ffb84d', legs: '#5b8def', shoes: '#e8556d', motif: 'star' },
  summer: { colour: '#ff8f9f', legs: '#f6cdbb', shoes: '#ffffff', motif: 'sunflower' },
  rain: { colour: '#ffd23f', legs: '#4b6cb7', shoes: '#e8556d' },
  winter: { colour: '#4fa3e3', legs: '#35528f', shoes: '#7a4a3a', hat: 'wool', scarf: '#e8556d' },
  autumn: { colour: '#c8553d', legs: '#4b5d8a', shoes: '#ffd54d', scarf: '#ffc145' },
  pyjamas: { colour: '#b9c6f7', motif: 'crescent-moon' },
  dress: { colour: '#b88cf0', legs: '#fff3f0', shoes: '#e8556d', motif: 'red-heart' },
} satisfies Record<string, Outfit>
