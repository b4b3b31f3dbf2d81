/** Brings what photos are drawn with. Only then can `./skia` be imported. */
export const loadDrawingEngine = async (): Promise<void> => {}

/** Whether photos can be edited on this device. */
export const canDraw = (): boolean => true
