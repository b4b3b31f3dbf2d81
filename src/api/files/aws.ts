import { files } from '@/platform/files'
import { sleep } from '@/platform/sleep'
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

interface Sent {
  /** Where the file lies now. */
  location?: string
  /** That of a refusal. */
  status?: number
  message?: string
}

/** Without a sign of life for so long, a transfer is taken for dead. */
const stallTimeout = 60_000
/** Bytes that a device takes for sent while they still wait in its memory, and how many of them a slow line takes a second. */
const sendBuffer = 4_000_000
const slowest = 16_000

/** Whether the storage had a bad moment, which says nothing about the file. */
export const isBusy = (status: number) => status >= 500 || [408, 429].includes(status)

/** The storage, to which files go without passing through the service. */
export const aws = {
  /**
   * Sends a file to the address reserved for it. Never throws: the answer has a `location`, or else the status of a
   * refusal, or is the failure itself.
   */
  async uploadMediaPresignedUrl({ preSignedUrl, uri, type, id, signal }: Upload): Promise<Sent> {
    const waiting = new AbortController()
    let timer = setTimeout(() => waiting.abort(), stallTimeout)
    signal?.addEventListener('abort', () => waiting.abort())
    try {
      const answer = await files.upload(uri, preSignedUrl, {
        headers: { 'Content-Type': type, 'x-amz-acl': 'public-read' },
        signal: waiting.signal,
        onProgress(sent, total) {
          clearTimeout(timer)
          const stillWaiting = sent < total ? 0 : Math.min(total, sendBuffer)
          timer = setTimeout(() => waiting.abort(), stallTimeout + (stillWaiting / slowest) * 1000)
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

  /** The same for somebody who looks on, and would have to choose the file again: a bad moment gets a second one. */
  async uploadWatched(upload: Upload): Promise<Sent> {
    const answer = await aws.uploadMediaPresignedUrl(upload)
    if (answer.location || (answer.status !== undefined && !isBusy(answer.status))) return answer
    await sleep(2000)
    return aws.uploadMediaPresignedUrl(upload)
  },

  /** Whether the storage says that nothing lies at an address. */
  async lacks(location: string) {
    const answer = await fetch(location, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined)
    return answer?.status === 403 || answer?.status === 404
  },
}
