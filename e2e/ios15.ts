/** Takes from this page's browser what Safari lacks on iOS 15, as far as a script could use it. It runs in the page. */
export function becomeIos15() {
  // Keys are paths that start at window. The table stays inside the function because the page
  // knows nothing of this module. Its "window" entry has to come last: without HTMLDialogElement,
  // the path to its prototype would lead nowhere and throw.
  const missing: Record<string, string[]> = {
    Array: ['fromAsync'],
    'Array.prototype': ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with'],
    'String.prototype': ['at', 'isWellFormed', 'toWellFormed'],
    'Set.prototype': ['difference', 'intersection', 'isDisjointFrom', 'isSubsetOf', 'isSupersetOf', 'union'],
    Object: ['groupBy', 'hasOwn'],
    Map: ['groupBy'],
    Promise: ['try', 'withResolvers'],
    AbortSignal: ['any', 'timeout'],
    'AbortSignal.prototype': ['throwIfAborted'],
    URL: ['canParse', 'parse'],
    'Crypto.prototype': ['randomUUID'],
    'Navigator.prototype': ['locks', 'permissions', 'storage', 'userActivation', 'wakeLock'],
    'Document.prototype': ['startViewTransition'],
    'Element.prototype': ['checkVisibility', 'computedStyleMap'],
    'HTMLElement.prototype': ['inert', 'popover', 'showPopover'],
    'HTMLVideoElement.prototype': ['requestVideoFrameCallback'],
    'HTMLDialogElement.prototype': ['showModal'],
    window: [
      ...['BroadcastChannel', 'OffscreenCanvas', 'structuredClone', 'requestIdleCallback', 'cancelIdleCallback'],
      ...['HTMLDialogElement', 'Notification', 'PushManager', 'FileSystemFileHandle', 'Iterator', 'CompressionStream'],
      ...['VideoDecoder', 'VideoEncoder', 'VideoFrame', 'AudioDecoder', 'AudioEncoder', 'ImageDecoder', 'onscrollend'],
    ],
  }
  for (const [path, names] of Object.entries(missing)) {
    // "Array.prototype" goes from window to Array to its prototype, and "window" leads back to
    // window itself.
    const owner = path.split('.').reduce((at, name) => Reflect.get(at, name), window)
    // Unlike the delete operator in strict mode, this returns false instead of throwing when a
    // property cannot be removed.
    for (const name of names) Reflect.deleteProperty(owner, name)
  }
}
