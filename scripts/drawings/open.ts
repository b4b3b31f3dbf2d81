import { renderToStaticMarkup } from 'react-dom/server'
import { createServer } from 'vite'

/** What the drawings import from react-native-svg, as the plain elements of an SVG file. */
const elements = `
  export default 'svg'
  export const [Svg, Path, Circle, Ellipse, Rect, Line, G, Defs, LinearGradient, RadialGradient, Stop, ClipPath, Mask, Image] =
    ['svg', 'path', 'circle', 'ellipse', 'rect', 'line', 'g', 'defs', 'linearGradient', 'radialGradient', 'stop', 'clipPath', 'mask', 'image']
`

/** Loads a module of drawings outside of the app, and turns what it draws into SVG files. */
export async function openDrawings() {
  const server = await createServer({
    configFile: false,
    appType: 'custom',
    logLevel: 'error',
    server: { middlewareMode: true, hmr: false, ws: false, watch: null },
    optimizeDeps: { noDiscovery: true },
    resolve: { alias: { '@': `${import.meta.dirname}/../../src` } },
    ssr: { noExternal: ['react-native-svg'] },
    plugins: [
      {
        name: 'svg elements',
        enforce: 'pre',
        resolveId: (id) => (id === 'react-native-svg' ? '\0svg' : undefined),
        load: (id) => (id === '\0svg' ? elements : undefined),
      },
    ],
  })
  return {
    load: (file: string) => server.ssrLoadModule(file),
    toSvg: (drawing: React.ReactElement) =>
      renderToStaticMarkup(drawing).replace('<svg', '<svg xmlns="http://www.w3.org/2000/svg"'),
    close: () => server.close(),
  }
}
