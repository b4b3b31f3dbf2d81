/** Starts what opens the app without the server, and answers the addresses of kept files. */
export async function startWorker() {
  const { serviceWorker } = navigator
  if (!serviceWorker) return
  await serviceWorker.register('/device.sw.js')
  const { active } = await serviceWorker.ready
  if (serviceWorker.controller) return
  // It knows nothing of a page that was opened before it, or that somebody has forced to load anew.
  active?.postMessage(performance.getEntriesByType('resource').map(({ name }) => name))
}
