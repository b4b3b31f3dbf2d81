import type { ExpoConfig } from 'expo/config'

export default {
  name: 'Brisvale',
  slug: 'brisvale',
  version: '1.33.0',
  web: { bundler: 'metro', output: 'single' },
} satisfies ExpoConfig
