/*
 * Draws up to four rows, each for one right of an invitee. The store decides which rows appear, by
 * what the user may do on this Timeline; `rights` decides what they show. A press hands `change`
 * an object with just the one field it concerns, so the caller has to merge it into the rest. No
 * choice is kept here: a row moves only when new `rights` come down.
 */
import { RadioButtonTab } from '@/components/widgets/RadioButtonTab'
import { SwitchTab } from '@/components/widgets/SwitchTab'
import { useTranslation } from '@/localization/translate'
import { type InviteeRights, may, ownsTimeline, useCustomSelector } from '@/store'

interface RightsRowsProps {
  timelineId: string
  rights: InviteeRights
  /**
   * Takes a part of the rights. The three flags are passed as 1 and 0, not as booleans.
   */
  change: (rights: Partial<InviteeRights>) => void
}

/** The rights that the user can give or take: nobody deals out what they do not have. */
export function RightsRows({ timelineId, rights, change }: RightsRowsProps) {
  const { t } = useTranslation()
  const mayOpenAlbums = useCustomSelector(may('update_album', timelineId))
  const isOwner = useCustomSelector(ownsTimeline(timelineId))
  const mayComment = useCustomSelector(may('create_comments', timelineId))
  const mayDownload = useCustomSelector(may('content_download', timelineId))
  const isContributor = rights.permissionType === 'contributor'
  // Handed to the translations of the comment and download descriptions; undefined for whoever is
  // not a contributor.
  const context = isContributor ? 'contributor' : undefined

  // `tabState` is true when the second tab's value holds, hence the negations: with
  // `isAllowComments` at 1 it is false, which stands for the first tab, the one that allows.
  return (
    <>
      {mayOpenAlbums && (
        <RadioButtonTab
          title={t('AccessGranted')}
          tabState={!rights.isOnlyTimeline}
          firstTabTitle={t('Timeline')}
          secondTabTitle={`${t('Timeline')} + ${t('Custom')}`}
          onPressFirst={() => change({ isOnlyTimeline: 1 })}
          onPressSecond={() => change({ isOnlyTimeline: 0 })}
        />
      )}
      {isOwner && (
        <RadioButtonTab
          title={t('Permission')}
          tabState={isContributor}
          firstTabTitle={t('Viewer')}
          secondTabTitle={t('Contributor')}
          onPressFirst={() => change({ permissionType: 'viewer' })}
          onPressSecond={() => change({ permissionType: 'contributor' })}
          description={isContributor || !rights.isAllowComments ? undefined : t('PermissionGuest')}
        />
      )}
      {mayComment && (
        <RadioButtonTab
          title={t('CommentAccess')}
          tabState={!rights.isAllowComments}
          firstTabTitle={t('Allow')}
          secondTabTitle={t('DoNotAllow')}
          onPressFirst={() => change({ isAllowComments: 1 })}
          onPressSecond={() => change({ isAllowComments: 0 })}
          description={rights.isAllowComments ? undefined : t('CommentAccessGuest', { context })}
        />
      )}
      {mayDownload && (
        <SwitchTab
          title={t('AllowContentDownload')}
          tabState={!!rights.isAllowDownloadContent}
          onPressFirst={() => change({ isAllowDownloadContent: Number(!rights.isAllowDownloadContent) })}
          description={rights.isAllowDownloadContent ? t('ContentDownloadGuest', { context }) : undefined}
        />
      )}
    </>
  )
}
