import type { ExpoConfig } from 'expo/config'
import { AndroidConfig, withAndroidManifest, withMainActivity } from 'expo/config-plugins'

/** The values that belong to whoever publishes the app. */
const {
  BRISVALE_PACKAGE = 'app.brisvale.mobile',
  BRISVALE_WEB_HOST = 'www.brisvale.test',
  BRISVALE_WEB_DOMAIN = 'brisvale.test',
  BRISVALE_UPDATES_URL,
  BRISVALE_APP_STORE_ID,
  BRISVALE_GOOGLE_SERVICES,
  EXPO_PUBLIC_LINK_URL = 'https://go.brisvale.test',
  EXPO_PUBLIC_API_URL,
} = process.env

const webLink = (host: string, pathPrefix: string) => ({ scheme: 'https', host, pathPrefix })
/** Invitations begin with the address for links, recommendations with that of the service. */
const linkHosts = [EXPO_PUBLIC_LINK_URL, EXPO_PUBLIC_API_URL]
  .flatMap((address) => (address?.startsWith('https:') ? new URL(address).hostname : []))
  .filter((host, index, hosts) => hosts.indexOf(host) === index)
const linkPaths = ['/invite', '/ref']
const emailPaths = ['/emailconfirm', '/emailforgotpassword']

/** Why the app asks for something. Only an iPhone shows it, in the first of its person's languages that stands here. */
const purposes = {
  en: {
    NSPhotoLibraryUsageDescription: 'The app accesses your photos to let you share them with your friends.',
    NSPhotoLibraryAddUsageDescription: 'Allow Brisvale to save photos.',
    NSCameraUsageDescription: 'The app accesses your camera to let you share photos with your friends.',
    NSMicrophoneUsageDescription: 'The app accesses your microphone to let you share the audio with your friends.',
    NSLocationWhenInUseUsageDescription: 'Brisvale names the places where your photos were taken.',
  },
  fr: {
    NSPhotoLibraryUsageDescription: 'L’app accède à tes photos pour que tu puisses les partager avec tes proches.',
    NSPhotoLibraryAddUsageDescription: 'L’app enregistre des photos et des vidéos parmi celles de cet appareil.',
    NSCameraUsageDescription: 'L’app utilise l’appareil photo pour que tu puisses prendre et partager des photos.',
    NSMicrophoneUsageDescription: 'L’app utilise le micro pour que tu puisses enregistrer et partager des sons.',
    NSLocationWhenInUseUsageDescription: 'Brisvale indique les lieux où tes photos ont été prises.',
  },
  he: {
    NSPhotoLibraryUsageDescription: 'האפליקציה ניגשת לתמונות שלכם כדי שתוכלו לשתף אותן עם הקרובים אליכם.',
    NSPhotoLibraryAddUsageDescription: 'האפליקציה שומרת תמונות וסרטונים בין התמונות שבמכשיר.',
    NSCameraUsageDescription: 'האפליקציה משתמשת במצלמה כדי שתוכלו לצלם ולשתף תמונות.',
    NSMicrophoneUsageDescription: 'האפליקציה משתמשת במיקרופון כדי שתוכלו להקליט ולשתף.',
    NSLocationWhenInUseUsageDescription: 'Brisvale מציינת את המקומות שבהם צולמו התמונות שלכם.',
  },
  uk: {
    NSPhotoLibraryUsageDescription: 'Доступ до фото потрібен, щоб ділитися ними з рідними.',
    NSPhotoLibraryAddUsageDescription: 'Дозвіл потрібен, щоб зберігати фото й відео на цьому пристрої.',
    NSCameraUsageDescription: 'Камера потрібна, щоб знімати фото й ділитися ними.',
    NSMicrophoneUsageDescription: 'Мікрофон потрібен, щоб записувати звук і ділитися ним.',
    NSLocationWhenInUseUsageDescription: 'Brisvale підписує місця, де зроблено твої фото.',
  },
}

/** Grows with each release. */
const build = 792

export const appConfig = {
  name: 'Brisvale',
  slug: 'brisvale',
  version: '1.33.0',
  runtimeVersion: '1.33.0',
  scheme: BRISVALE_PACKAGE,
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: './src/assets/images/icon.png',
  updates: { url: BRISVALE_UPDATES_URL, fallbackToCacheTimeout: 0 },
  android: {
    package: BRISVALE_PACKAGE,
    /** Without it, Android gets no notifications. */
    googleServicesFile: BRISVALE_GOOGLE_SERVICES,
    versionCode: build,
    adaptiveIcon: { foregroundImage: './src/assets/images/adaptive-icon.png', backgroundColor: '#ffffff' },
    permissions: [
      'ACCESS_COARSE_LOCATION',
      'ACCESS_MEDIA_LOCATION',
      'CAMERA',
      'READ_EXTERNAL_STORAGE',
      'WRITE_EXTERNAL_STORAGE',
      'RECORD_AUDIO',
      'VIBRATE',
      'POST_NOTIFICATIONS',
      'READ_MEDIA_IMAGES',
      'READ_MEDIA_VIDEO',
    ].map((name) => `android.permission.${name}`),
    /** A new project asks to draw over other apps, which this one never does. */
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        data: [
          ...linkHosts.flatMap((host) => linkPaths.map((path) => webLink(host, path))),
          ...emailPaths.map((path) => webLink(BRISVALE_WEB_HOST, path)),
          ...emailPaths.map((path) => webLink(`*.${BRISVALE_WEB_DOMAIN}`, path)),
        ],
        category: ['BROWSABLE', 'DEFAULT'],
      },
      { action: 'VIEW', data: [{ scheme: BRISVALE_PACKAGE }], category: ['BROWSABLE', 'DEFAULT'] },
    ],
  },
  ios: {
    appStoreUrl: BRISVALE_APP_STORE_ID && `https://apps.apple.com/app/id${BRISVALE_APP_STORE_ID}`,
    bundleIdentifier: BRISVALE_PACKAGE,
    buildNumber: `1.33.${build}`,
    supportsTablet: false,
    usesAppleSignIn: true,
    associatedDomains: [BRISVALE_WEB_HOST, `*.${BRISVALE_WEB_DOMAIN}`, ...linkHosts].map((host) => `applinks:${host}`),
    config: { usesNonExemptEncryption: false },
    infoPlist: { PHPhotoLibraryPreventAutomaticLimitedAccessAlert: true },
    entitlements: { 'aps-environment': 'production' },
  },
  locales: Object.fromEntries(Object.entries(purposes).map(([language, ios]) => [language, { ios }])),
  extra: { build },
  web: { bundler: 'metro', output: 'single' },
  // A first start loads what the first screen needs, not what any two later ones share.
  experiments: { chunking: { mode: 'granular' } },
  plugins: [
    [
      'expo-build-properties',
      {
        android: {
          minSdkVersion: 24,
          enableMinifyInReleaseBuilds: true,
          // Native code finds these by their names, which would be shortened.
          extraProguardRules: [BRISVALE_PACKAGE, 'com.reactnative.skia']
            .map((name) => `-keep class ${name}.** { *; }`)
            .join('\n'),
        },
        ios: { deploymentTarget: '16.4' },
      },
    ],
    [
      'expo-splash-screen',
      {
        // Android shows an icon at most: the colour alone leads over to the picture more quietly.
        backgroundColor: '#EDE8EC',
        ios: { image: './src/assets/images/splash.png', resizeMode: 'cover', enableFullScreenImage_legacy: true },
      },
    ],
    ['expo-notifications', { icon: './src/assets/images/notification-icon.png', color: '#ffffff' }],
    [
      'expo-image-picker',
      {
        photosPermission: purposes.en.NSPhotoLibraryUsageDescription,
        cameraPermission: purposes.en.NSCameraUsageDescription,
        microphonePermission: purposes.en.NSMicrophoneUsageDescription,
      },
    ],
    [
      'expo-media-library',
      {
        photosPermission: purposes.en.NSPhotoLibraryUsageDescription,
        savePhotosPermission: purposes.en.NSPhotoLibraryAddUsageDescription,
        isAccessMediaLocationEnabled: true,
        granularPermissions: ['photo', 'video'],
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: purposes.en.NSLocationWhenInUseUsageDescription,
        // Whatever is not turned off is asked for.
        locationAlwaysAndWhenInUsePermission: false,
        locationAlwaysPermission: false,
        locationFullAccuracyPermission: false,
        motionUsagePermission: false,
      },
    ],
    [
      'expo-sharing',
      {
        ios: {
          enabled: true,
          appGroupId: `group.${BRISVALE_PACKAGE}`,
          // The app itself says how many it takes. With more than this, it would be missing from the sheet.
          activationRule: { supportsImageWithMaxCount: 1000, supportsMovieWithMaxCount: 1000 },
        },
        android: {
          enabled: true,
          singleShareMimeTypes: ['image/*', 'video/*'],
          multipleShareMimeTypes: ['image/*', 'video/*'],
        },
      },
    ],
    'expo-apple-authentication',
    ['expo-localization', { supportsRTL: false }], // the screens are drawn for one direction
    'expo-updates',
    'expo-font',
  ],
} satisfies ExpoConfig

const activity = `class MainActivity : ReactActivity() {
  override fun onCreate(savedInstanceState: Bundle?) {`

/**
 * Android closes apps in the background, and starts them anew with what they were first opened for: the same invitation,
 * photos or notification once more. What somebody opens them for now comes right after that, before anybody could take it.
 */
const activityForEachOpening = `class MainActivity : ReactActivity() {
  override fun onNewIntent(intent: Intent) {
    setIntent(intent) // a link is asked for when the script starts
    deliver(intent)
  }

  private fun deliver(intent: Intent) {
    val isTaken = reactHost?.currentReactContext != null && reactActivityDelegate.onNewIntent(intent)
    if (!isTaken && !isDestroyed) window.decorView.postDelayed({ deliver(intent) }, 100)
  }

  override fun onCreate(savedInstanceState: Bundle?) {
    val isReopened = savedInstanceState != null || (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (isReopened) setIntent(Intent(Intent.ACTION_MAIN))
`

const takesUpEachOpening = withMainActivity(appConfig, (project) => {
  const { modResults } = project
  if (!modResults.contents.includes(activity)) throw new Error('The main activity of new projects has changed')
  modResults.contents = modResults.contents
    .replace('import android.os.Build\n', 'import android.content.Intent\nimport android.os.Build\n')
    .replace(activity, activityForEachOpening)
  return project
})

/**
 * The app measures its window once, when it starts. From version 16 on, Android turns and resizes it on tablets and
 * unfolded phones all the same, unless it is asked not to.
 */
export default withAndroidManifest(takesUpEachOpening, (project) => {
  const main = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults)
  main.$['android:resizeableActivity'] = 'false'
  const name = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY'
  Object.assign(main, { property: [{ $: { 'android:name': name, 'android:value': 'true' } }] })
  return project
})
