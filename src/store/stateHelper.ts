import { useStore } from 'zustand'
import { createStore } from 'zustand/vanilla'
import { data, type RootState } from './rootState'

type Key = string | number
type Keys<S> = S extends readonly unknown[] ? number : S extends object ? keyof S & Key : never

/** `Miss` is what a map or list may answer for an entry that is not there. */
type Get<S, K, Miss> =
  NonNullable<S> extends infer O
    ? K extends keyof O
      ? O[K] | (string extends keyof O ? Miss : O extends readonly unknown[] ? Miss : never)
      : never
    : never
type At<P, S = RootState, Miss = never> = P extends [infer K, ...infer R] ? At<R, Get<S, K, Miss>, Miss> : S
type Steps<P, S = RootState> = P extends [infer K, ...infer R]
  ? [Keys<NonNullable<S>>, ...Steps<R, Get<S, K, never>>]
  : []
type Path<P> = Steps<P> | (P & Steps<P>) // the first half lets an error name the keys that exist

/** What `mergeIn` takes: the elements to append to a list, or the fields to set in a record. */
type Part<V> = NonNullable<V> extends readonly (infer E)[] ? readonly E[] : Partial<NonNullable<V>>

export const store = createStore<RootState>(() => data)

/** A copy of the node with the change in it. Whatever the change does not touch stays the same object. */
function change(node: any, [key, ...rest]: Key[], update: (old: any) => unknown): any {
  if (key === undefined) return update(node)
  const value = change(node?.[key], rest, update)
  if (node && Object.is(value, node[key])) return node
  const copy = Array.isArray(node) ? [...node] : { ...node }
  copy[key] = value
  return copy
}

const write = (path: Key[], update: (old: any) => unknown) =>
  store.setState((state) => change(state, path, update), true)

/** The one way to write the state. A path begins with a key of `RootState` and goes as deep as needed. */
export const StateHelper = {
  setIn<const P extends Key[]>(path: Path<P>, value: At<P>) {
    write(path as Key[], () => value)
  },
  updateIn<const P extends Key[]>(path: Path<P>, update: (old: At<P, RootState, undefined>) => At<P>) {
    write(path as Key[], update)
  },
  /** Appends to a list, sets some fields of a record. */
  mergeIn<const P extends Key[]>(path: Path<P>, part: Part<At<P>>) {
    write(path as Key[], (old) => (Array.isArray(part) ? [...(old ?? []), ...part] : { ...old, ...part }))
  },
  /** Several keys in one change, so that no reader and no restart sees half of it. */
  setAll(values: Partial<RootState>) {
    store.setState(values)
  },
  reset(...keys: (keyof RootState)[]) {
    store.setState(Object.fromEntries(keys.map((key) => [key, data[key]])))
  },
}

/** The one way a component reads the state. */
export const useCustomSelector = <T>(selector: (state: RootState) => T): T => useStore(store, selector)
