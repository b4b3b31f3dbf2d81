const { readFileSync } = require('node:fs')
const { get } = require('node:http')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
config.resolver.assetExts.push('woff2', 'wasm')
/** The app's settings become part of its code: what was compiled with former ones, such as the version, is out of date. */
config.cacheVersion += readFileSync(`${__dirname}/app.config.ts`, 'utf8')

/**
 * Under `npm run dev` the page comes from here, and the photos of the browser's phone from the local server. To the app
 * they are files of the device, as `npm start` has them, so they have to lie beside the page.
 */
config.server.enhanceMiddleware = (answer) => (request, response, next) => {
  const server = process.env.EXPO_PUBLIC_API_URL
  if (!server || !request.url.startsWith('/samples/')) return answer(request, response, next)
  const passOn = (found) => found.pipe(response.writeHead(found.statusCode, found.headers))
  get(server + request.url, { headers: request.headers }, passOn).on('error', () => response.writeHead(502).end())
}

const { getTransformOptions } = config.transformer
/** Is asked for each bundle, also by the tools that build a phone's app. */
config.transformer.getTransformOptions = (entries, build, ...rest) => {
  if (build.platform !== 'web' && !build.dev && !process.env.EXPO_PUBLIC_STORE_KEY) {
    throw new Error('EXPO_PUBLIC_STORE_KEY is not set: the app would keep nothing, and sign people out at each start')
  }
  return getTransformOptions(entries, build, ...rest)
}

module.exports = config
