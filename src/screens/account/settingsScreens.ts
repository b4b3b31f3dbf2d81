export { BulkDownloadScreen } from './exports/BulkDownloadScreen'
export { NotificationsFrequencyScreen } from './notifications/NotificationsFrequencyScreen'
export { NotificationsScreen } from './notifications/NotificationsScreen'
export { PreferencesScreen } from './preferences/PreferencesScreen'
