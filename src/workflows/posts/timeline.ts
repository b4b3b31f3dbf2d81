import { request } from '@/api/client'
import { knownFailure } from '@/api/failures'
import type { UpdatePostGraphqlV3 } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { ERROR_MESSAGE, WorkflowRunner } from '@/store'

const updatePostMetadata = graphql(`
  mutation updatePostMetadata($inputData: UpdatePostGraphqlV3!) {
    updatePostV3(inputData: $inputData) {
      caption
      date
      uid
    }
  }
`)

/** What is left out stays as it is. */
type PostMetadata = Pick<UpdatePostGraphqlV3, 'uid' | 'date' | 'type' | 'tags' | 'caption' | 'location'>

/** Details of a post on a Timeline. */
export const timeline = {
  /** Changes what is written about a post, not its media. */
  async updateTimelinePostMetadata(inputData: PostMetadata) {
    WorkflowRunner.run(['analytics', 'sendSessionId'])
    try {
      return (await request(updatePostMetadata, { inputData })).updatePostV3
    } catch (error) {
      return knownFailure(error, [ERROR_MESSAGE.POST_NOT_EXIST, ERROR_MESSAGE.FORBIDDEN_RESOURCE])
    }
  },
}
