/*
 * Collects the drawings used around posts, such as player icons, remarks and recording, into one
 * Drawings object. Some components appear more than once, with other colours or at a fixed
 * progress, and those entries are named after the state they show.
 */
import { AudioNoteAnimation } from '@/assets/animations/audioNote'
import { MeasurementEditorAnimation, MeasurementViewAnimation } from '@/assets/animations/measuring'
import { RecordingAnimation } from '@/assets/animations/recording'
import { MediaLoadingAnimation } from '@/assets/animations/waiting/mediaLoading'
import { PreviewLoaderAnimation } from '@/assets/animations/waiting/previewLoader'
import { FirstCommentArt, FirstLikeArt } from '@/components/art/posts/remarks'
import { MicroIcon } from '@/components/icons/player/MicroIcon'
import { PauseIcon } from '@/components/icons/player/PauseIcon'
import { PlayIcon } from '@/components/icons/player/PlayIcon'
import { SvgComponent } from '@/components/icons/player/SvgComponent'
import { NewComment } from '@/components/icons/viewer/NewComment'
import { NewHeart } from '@/components/icons/viewer/NewHeart'
import { SwipeFinger } from '@/components/icons/viewer/SwipeFinger'
import { alertDefault, transparent, txtIcnDefault } from '@/components/tokens'
import { AnimationView } from '@/platform/views/AnimationView'
import type { Drawings } from './Drawings'

/**
 * MediaLoadingAnimation is in both records. As a picture it goes through AnimationView with a
 * progress of 0.4 and a box of 120 by 120; as an animation it is bare data with the same width of
 * 120, so the two can be compared. The liked heart is NewHeart again, filled with the alert colour
 * and with a transparent stroke that hides its outline.
 */
export const posts: Drawings = {
  pictures: {
    PlayIcon: <PlayIcon />,
    PauseIcon: <PauseIcon />,
    MicroIcon: <MicroIcon />,
    SvgComponent: <SvgComponent />,
    SwipeFinger: <SwipeFinger stroke={txtIcnDefault} />,
    NewHeart: <NewHeart />,
    liked: <NewHeart fill={alertDefault} stroke={transparent} />,
    NewComment: <NewComment />,
    FirstCommentArt: <FirstCommentArt />,
    FirstLikeArt: <FirstLikeArt />,
    'progress 0.4': <AnimationView source={MediaLoadingAnimation} progress={0.4} style={{ width: 120, height: 120 }} />,
  },
  animations: {
    RecordingAnimation: [RecordingAnimation, 110],
    AudioNoteAnimation: [AudioNoteAnimation, 165],
    MeasurementEditorAnimation: [MeasurementEditorAnimation, 145],
    MeasurementViewAnimation: [MeasurementViewAnimation, 165],
    PreviewLoaderAnimation: [PreviewLoaderAnimation, 50],
    MediaLoadingAnimation: [MediaLoadingAnimation, 120],
  },
}
