import { files } from '@/platform/files'
import { StateHelper } from '@/store'

interface Upload {
  preSignedUrl: string
  /** The file on this device. */
  uri: string
  /** Its media type. */
  type: string
  /** Under which the progress is told. */
  id?: string
  /** Ends it early. */
  signal?: AbortSignal
}

/** Without a sign of life for so long, a transfer is taken for dead. */
const stallTimeout = 60_000

/** The storage, to which files go without passing through the service. */
export const aws = {
  /**
   * Sends a file to the address reserved for it. Never throws: the answer has a `location`, or else the status of a
   * refusal, or is the failure itself.
   */
  async uploadMediaPresignedUrl({
    preSignedUrl,
    uri,
    type,
    id,
    signal,
  }: Upload): Promise<{ location?: string; status?: number; message?: string }> {
    const waiting = new AbortController()
    let timer = setTimeout(() => waiting.abort(), stallTimeout)
    signal?.addEventListener('abort', () => waiting.abort())
    try {
      const answer = await files.upload(uri, preSignedUrl, {
        headers: { 'Content-Type': type, 'x-amz-acl': 'public-read' },
        signal: waiting.signal,
        onProgress(sent, total) {
          clearTimeout(timer)
          timer = setTimeout(() => waiting.abort(), stallTimeout)
          StateHelper.setIn(['uploadProgressData'], { id, progressValue: (sent / total) * 100 })
        },
      })
      return answer.status === 200 ? { location: preSignedUrl.split('?')[0] } : answer
    } catch (error) {
      return error as Error
    } finally {
      clearTimeout(timer)
    }
  },

  /** Whether the storage says that nothing lies at an address. */
  async lacks(location: string) {
    const answer = await fetch(location, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined)
    return answer?.status === 403 || answer?.status === 404
  },
}
