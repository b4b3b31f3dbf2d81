/** The engine that photos are drawn with. `loadDrawingEngine` comes first. */
export {
  Canvas,
  FilterMode,
  ImageFormat,
  MipmapMode,
  PaintStyle,
  Picture,
  type SkCanvas,
  type SkImage,
  Skia,
  StrokeCap,
  StrokeJoin,
} from '@shopify/react-native-skia'
