/** What the app reports, by the names the analytics service knows. Several are misspelt there for good. */
export const AnalyticsName = {
  SessionStart: 'start_session',
  Profile: 'profile',
  ScreenViewed: 'screen_viewed',
  FTUE: 'ftue',
  ButtonTap: 'button_tap',
  AddBabyPet: 'add_baby_pet',
  Invite: 'invite',
  Like: 'like',
  Comment: 'comment',
  Share: 'share',
  Achievement: 'achievement',
  ProductRecommendation: 'product_recommendation',
  Featured: 'featured',
  ResendExpiredInvite: 'resend_expired_invite',
  SendLove: 'send_love',
  ViewLove: 'receive_love',
  RateUs: 'rate_us',
  UploadError: 'upload_error',
  RefreshTokenError: 'refresh_token_error',
  LogoutOnPasswordReset: 'logout_on_password_reset',
  LibraryAccess: 'library_access',
  Purchase: 'purchase',
} as const

/**
 * Sent as the button of a 'button_tap' event. Keys are free to change, but a changed value would
 * be counted as another button. Some differ widely: BrisvalSuggestionShuffle reports
 * 'brisval_suggestion_change', and MiniMenu reports 'details'.
 */
export const AnalyticsButtons = {
  MailboxStore: 'mailbox_store',
  StudioStore: 'studio_store',
  ContinueWithGoogleButton: 'continue_with_google_button',
  ContinueWithAppleButton: 'continue_with_apple_button',
  CreateAccount: 'create_account',
  SignIn: 'sign_in',
  SignOut: 'sign_out',
  DeleteAccount: 'delete_account',
  SubmitLogIn: 'submit_log_in',
  ForgotPassword: 'forgot_password',
  AddBabyPetBack: 'add_baby_pet_back',
  MediaPickerSaveToTimeline: 'media_picker_save_to_timeline',
  Invite: 'invite',
  CloseInvite: 'invite_close',
  CancelInvite: 'invite_cancel',
  AddBabyPet: 'add_baby_pet',
  AddTimelineBrisval: 'add_timeline_brisval',
  ButtonInvitePopUp: 'button_invite_pop_up',
  TimelineModalOption1: 'timeline_modal_option_1',
  TimelineModalOption2: 'timeline_modal_option_2',
  AccountShare: 'account_share',
  AccountAchievements: 'account_achievements',
  AccountRecomendations: 'account_reccomendations',
  BrisvalSuggestionShuffle: 'brisval_suggestion_change',
  MiniMenu: 'details',
  AlbumMiniMenuInviteItem: 'details_album_invite',
  AlbumMiniMenuNewPromptItem: 'details_album_prompt',
  AlbumMiniChangePrivacyItem: 'details_album_make_private',
} as const

/**
 * Sent as the screen of a 'screen_viewed' event, so 'invite' here does not mix with the button or
 * the event of that name. MailBox and Mailbox differ only in case, yet report 'mail_box' and
 * 'mailbox'; SignUp reports 'welcome_screen_2'.
 */
export const Screens = {
  ImagesLimitedVSFullScreen: 'imagesLimitedVSFull',
  WelcomeScreen: 'welcome',
  CreateAccount: 'create_account',
  SignIn: 'sign_in',
  AddBabyPet: 'add_baby_pet',
  Timeline: 'timeline',
  Albums: 'albums',
  Studio: 'studio',
  TimelineMediaPicker: 'timeline_media_picker',
  Account: 'account',
  Invite: 'invite',
  TimelineGallery: 'timeline_gallery',
  AlbumsGallery: 'albums_gallery',
  Comments: 'comments',
  Likes: 'likes',
  MailBox: 'mail_box',
  ProductRecommendation: 'product_recommendation',
  AudioAdd: 'audio_add',
  JournalAdd: 'journal_add',
  MeasurementAdd: 'measurement_add',
  Mailbox: 'mailbox',
  SignUp: 'welcome_screen_2',
  Discover: 'discover',
} as const

/**
 * Slides count as screens: ScreenName takes them in, so logScreenView accepts them like the
 * others.
 */
export const SigninCarousel = {
  Slide1: 'sign_in_carousel_1',
  Slide2: 'sign_in_carousel_2',
  Slide3: 'sign_in_carousel_3',
  Slide4: 'sign_in_carousel_4',
  Slide5: 'sign_in_carousel_5',
} as const

/**
 * Kept out of EventName, so the compiler refuses them in analytics.logEvent; logFacebookEvent
 * takes them.
 */
export const FacebookAnalyticsName = {
  CompleteRegistration: 'fb_custom_complete_registration',
  CompleteFTUE: 'fb_custom_complete_tutorial',
} as const

/**
 * The union of an object's values. It relies on "as const" above: without it the values would
 * widen to string, and any text would pass as a name.
 */
type Values<T> = T[keyof T]
/** The events of attribution are counted among the others, too. */
export type EventName = Values<typeof AnalyticsName> | `af_${string}`
/**
 * A new button has to be added to AnalyticsButtons before it can be logged.
 */
export type ButtonName = Values<typeof AnalyticsButtons>
export type ScreenName = Values<typeof Screens> | Values<typeof SigninCarousel>
