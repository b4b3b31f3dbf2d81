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
  }: Upload): Promise<{ location?: string; status?: number; message?: string }> {
    const waiting = new AbortController()
    let timer = setTimeout(() => waiting.abort(), stallTimeout)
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
}
