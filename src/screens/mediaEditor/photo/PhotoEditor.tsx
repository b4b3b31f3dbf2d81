/*
 * Opens a photo, lets people change it with the offered tools and hands back the outcome. The
 * editor owns the edits, the tool and the selected layer; the panels change the edits through
 * `hand`, and the stage draws them and passes touches to the brush or to the layer in hand. The
 * crop is the exception: it stays in the transform stage until it is settled, which has to happen
 * before that stage goes or a step is undone. Applying saves the photo if it was edited, while
 * leaving hands back null, after a question if there is something to lose.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { beforeScreenGoes } from '@/api/session/workToFinish'
import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import { LeaveModal } from '@/components/modals/LeaveModal'
import { useHardwareBack } from '@/components/navigation/useHardwareBack'
import { white } from '@/components/tokens'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { useTranslation } from '@/localization/translate'
import { passingName } from '@/platform/passingFiles'
import { sleep } from '@/platform/sleep'
import { store } from '@/store'
import type { CropAreaRef } from '../CropArea'
import type { ToolProps } from '../MediaEditor'
import { Opening } from '../Opening'
import { ToolLayout } from '../ToolLayout'
import { AdjustmentPanel } from './AdjustmentPanel'
import { BrushPanel, useBrush } from './BrushPanel'
import { type Edits, isEdited, isSamePart } from './edits'
import { FilterPanel } from './FilterPanel'
import { Stage } from './Stage'
import { StickerPanel } from './StickerPanel'
import { closePhoto, type OpenPhoto, openPhoto, savePhoto } from './savePhoto'
import { TextPanel } from './TextPanel'
import { type PhotoTool, ToolTabs, toolsOf } from './ToolTabs'
import { TransformPanel, TransformStage } from './TransformPanel'
import { useArranging } from './useArranging'
import { useEdits } from './useEdits'

/** Changes a photo with all that the settings ask for and it knows. */
export function PhotoEditor(props: ToolProps) {
  const { source, onDone } = props
  const [photo, setPhoto] = useState<OpenPhoto>()

  // A new `source` or `onDone` closes the photo and opens it again, so `onDone` has to stay the
  // same function between renders.
  useEffect(() => {
    // Belongs to this run of the effect: an opening that ends after its cleanup neither sets state
    // nor reports an error.
    let isWanted = true
    const opening = openPhoto(source)
    opening.then(
      (opened) => isWanted && setPhoto(opened),
      () => {
        if (!isWanted) return
        somethingWentWrongPopUp()
        onDone(null)
      },
    )
    // Waits for the opening itself, so a photo that arrives after the screen has gone is closed as
    // well. A failed one leaves nothing to close.
    return () => {
      isWanted = false
      // The screen may still be drawing it.
      setTimeout(() => opening.then(closePhoto, () => {}), 1000)
    }
  }, [source, onDone])

  return photo ? <Editor {...props} photo={photo} /> : <Opening />
}

function Editor({ source, settings, onDone, photo }: ToolProps & { photo: OpenPhoto }) {
  const { t } = useTranslation()
  const hand = useEdits()
  const { edits, canUndo } = hand
  const offered = toolsOf(settings)
  // Undefined if no tool is offered: the panel stays empty and the photo can only be looked at.
  const [tool, setTool] = useState<PhotoTool | undefined>(offered[0])
  const [selected, select] = useState<string>()
  const [isLeaving, setIsLeaving] = useState(false)
  // Goes to the transform stage as a sign that something was undone, even where the edits look the
  // same as before.
  const [stepsBack, setStepsBack] = useState(0)
  const zoom = useSharedValue(1)
  const area = useRef<CropAreaRef>(null)
  // Brush and arranging live here rather than in their panels, as the stage needs them for
  // touches. So the brush keeps its colour and thickness when another tool is chosen.
  const brush = useBrush(photo, hand)
  const arranging = useArranging(photo, { hand, selected, select })
  const isArranging = tool === 'sticker' || tool === 'text'

  /** The crop is not a part of the edits until somebody has finished with it. */
  const settled = (): Edits => {
    // The ref is filled only while the transform stage is shown. With other tools the part already
    // in the edits counts.
    const part = tool === 'transform' ? area.current?.part() : undefined
    return part ? { ...edits, part } : edits
  }
  /** How the photo was placed is a step of its own. */
  const settle = () => {
    const { part } = settled()
    // Without this check, looking at the crop and going on to another tool would leave an empty
    // step.
    if (isSamePart(part, edits.part)) return
    hand.begin()
    hand.change((edits) => ({ ...edits, part }))
  }
  // What a new shape or a turn leaves of the photo belongs to their step: as one of its own, "Undo" would do nothing else.
  useWhenever([edits.shape, edits.turns], () => {
    const { part } = settled()
    // There is no `begin` here, so the part joins the step that the shape or the turn has opened.
    if (!isSamePart(part, edits.part)) hand.change((edits) => ({ ...edits, part }))
  })
  const choose = (next: PhotoTool) => {
    // Has to come before `setTool`: with another tool the transform stage goes, and the crop that
    // nobody settled goes with it.
    settle()
    select(undefined)
    setTool(next)
  }

  // Asks with the crop as it is now, so a photo that was merely moved or zoomed is not thrown away
  // without a question either.
  const cancel = () => (canUndo || isEdited(settled()) ? setIsLeaving(true) : onDone(null))
  // While the question is open, the back button is not taken as another wish to cancel.
  useHardwareBack(cancel, !isLeaving)

  const apply = async () => {
    const final = settled()
    // An untouched photo keeps its own address and is not encoded again.
    if (!isEdited(final)) return { uri: source, hasChanges: false }
    await painted()
    return { uri: await savePhoto(photo, final, `${passingName('imgly')}.jpg`), hasChanges: true }
  }
  /** With the session: without it nothing is sent, and its owner is asked later. To another tab, half an edit would be. */
  const keep = useStableCallback(async () => {
    // Applies and hands over the photo only if the store says that the session is being left.
    // Otherwise nothing happens here.
    if (store.getState().leaving) onDone(await apply())
  })
  useEffect(() => beforeScreenGoes(keep), [keep])

  // These are only elements; the one for the chosen tool is mounted. State inside a panel, such as
  // the sticker category, starts anew when people come back to it.
  const panels = {
    transform: <TransformPanel hand={hand} zoom={zoom} settle={settle} />,
    sticker: <StickerPanel {...{ photo, hand, settings, select }} />,
    adjustment: <AdjustmentPanel hand={hand} />,
    brush: <BrushPanel brush={brush} />,
    filter: <FilterPanel photo={photo} hand={hand} />,
    text: <TextPanel {...{ photo, hand, select }} layer={arranging.layer} />,
  }

  return (
    <>
      <ToolLayout
        stage={
          <>
            <View style={styles.top}>
              <CustomPressable
                aria-label={t('photoEditor.undo')}
                disabled={!canUndo}
                buttonStyle={[styles.round, !canUndo && styles.resting]}
                onPress={() => {
                  // Makes an unsettled crop a step first, so that undoing takes back this crop and
                  // not the step before it.
                  settle()
                  hand.undo()
                  // The selected layer may have gone with the step.
                  select(undefined)
                  setStepsBack(stepsBack + 1)
                }}
              >
                <LineIcon name="undo" color={white} />
              </CustomPressable>
              {isArranging && arranging.layer && (
                <CustomPressable
                  aria-label={t('photoEditor.remove')}
                  buttonStyle={styles.round}
                  onPress={arranging.remove}
                >
                  <LineIcon name="bin" color={white} />
                </CustomPressable>
              )}
            </View>
            <View style={styles.stage}>
              {tool === 'transform' ? (
                <TransformStage ref={area} {...{ source, photo, edits, zoom, stepsBack }} />
              ) : (
                <Stage
                  photo={photo}
                  edits={edits}
                  touch={isArranging ? arranging : tool === 'brush' ? brush : undefined}
                />
              )}
            </View>
          </>
        }
        apply={apply}
        onDone={(result) => (result ? onDone(result) : cancel())}
      >
        <View style={styles.panel}>{tool && panels[tool]}</View>
        <ToolTabs tools={offered} chosen={tool} onChoose={choose} />
      </ToolLayout>
      <LeaveModal stateModal={isLeaving} closeModal={() => setIsLeaving(false)} onLeave={() => onDone(null)} />
    </>
  )
}

/** Drawing the photo leaves no time for anything else, so what people pressed has to look pressed before. */
const painted = () => sleep(50)

const styles = StyleSheet.create({
  top: { flexDirection: 'row', justifyContent: 'space-between', height: 44, paddingHorizontal: 12 },
  round: { width: 44, height: 44 },
  resting: { opacity: 0.35 },
  stage: { flex: 1 },
  panel: { height: 112, justifyContent: 'center', gap: 12 },
})
