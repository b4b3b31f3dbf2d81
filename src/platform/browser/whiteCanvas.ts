/** Room to draw a picture for JPEG, on white: what can be seen through would come out black. */
export function whiteCanvas(width: number, height: number) {
  const canvas = new OffscreenCanvas(width, height)
  const drawing = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
  drawing.fillStyle = 'white'
  drawing.fillRect(0, 0, width, height)
  drawing.imageSmoothingQuality = 'high'
  return { canvas, drawing }
}
