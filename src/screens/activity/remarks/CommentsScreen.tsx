/*
 * Shows the comments on a post or an album item, with a field below for writing one. useComments
 * holds the pages, the draft and the sending; this screen adds who may delete what, which row is
 * open and where the list stands. A comment can be removed by its writer and by the owner of the
 * timeline. The timeline also decides, through useRightToStay, whether the user may remain here.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import type { FlashListRef } from '@shopify/flash-list'
import { useRef } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { RootParams } from '@/bridge/routes'
import { FirstCommentArt } from '@/components/art/posts/remarks'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Header } from '@/components/headers/Header'
import { SendIcon } from '@/components/icons/SendIcon'
import { useRightToStay } from '@/components/navigation/useRightToStay'
import { useScreenView } from '@/components/navigation/useScreenView'
import { useLatestPeople, usePeople } from '@/components/people/usePeople'
import { TextInput } from '@/components/TextInput'
import { bgDefault, btnDisabled, white } from '@/components/tokens'
import { useStableCallback } from '@/components/useStableCallback'
import { Avatar } from '@/components/widgets/Avatar'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { hideKeyboard } from '@/platform/input/keyboard'
import { ownsTimeline, postById, useCustomSelector } from '@/store'
import { timelineOfAlbum } from '@/workflows/albums/cardItems'
import type { WrittenComment } from '@/workflows/commentOnce'
import { CommentItem } from './CommentItem'
import { RemarksList } from './RemarksList'
import { useComments } from './useComments'

/** What the family says about a post or an album item. */
export function CommentsScreen() {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<RootParams, 'CommentsScreen'>>()
  const { pages, text, setText, isSending, send, remove, hasTarget } = useComments(params)
  const userId = useCustomSelector((state) => state.userId)
  // An album item finds its timeline through its category, a post through the store. The result is
  // undefined if the store does not hold the post.
  const timelineId = useCustomSelector((state) =>
    params.categoryId
      ? timelineOfAlbum(state, params.categoryId)
      : postById(params.postIdFromActivity)(state)?.timelineId,
  )
  const isOwner = useCustomSelector(ownsTimeline(timelineId))
  const personOf = usePeople()
  const list = useRef<FlashListRef<WrittenComment>>(null)
  // The row opened last. It is a ref because nothing is drawn from it.
  const openRow = useRef<SwipeableMethods>(null)
  useLatestPeople()
  useScreenView('comments')
  useRightToStay('create_comments', timelineId)

  // Each letter typed renders this screen again. Functions that stay the same let the memoised
  // comments sit that out.
  const deleteComment = useStableCallback(remove)
  const keepOneOpen = useStableCallback((row: SwipeableMethods) => {
    // If A is open and B opens, A is closed and B remembered. If B then reports again, it must not
    // be closed, hence the comparison.
    if (openRow.current !== row) openRow.current?.close()
    openRow.current = row
  })
  // A text of nothing but spaces cannot be sent, and a second press is ignored while the first is
  // still on its way.
  const canSend = hasTarget && !!text.trim() && !isSending

  // personOf is passed as extraData so that rows are drawn again when names or pictures change,
  // though the comments themselves have not. The bar keeps at least 10 below it: an inset of 34
  // gives 34, an inset of 0 gives 10. The send button fades only when there is nothing to send;
  // during sending it is disabled too, but shows the preloader at full strength.
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.screen}>
      <Header titleText={t('Comments')} onPress={navigation.goBack} />
      <RemarksList
        {...pages}
        ref={list}
        extraData={personOf}
        emptyArt={<FirstCommentArt />}
        renderItem={({ item }) => (
          <CommentItem
            comment={item}
            author={personOf(item.userUid)}
            onDelete={isOwner || item.userUid === userId ? deleteComment : undefined}
            onOpen={keepOneOpen}
          />
        )}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
      />
      <View style={[styles.bar, { paddingBottom: Math.max(bottom, 10) }]}>
        <Avatar user={personOf(userId)} size={36} customStyles={styles.own} />
        <View style={styles.frame}>
          <TextInput
            value={text}
            onChangeText={setText}
            placeholder={t('AddComment')}
            aria-label={t('AddComment')}
            multiline
            autoCorrect={false}
            maxLength={2000}
            style={styles.input}
          />
        </View>
        <CustomPressable
          aria-label={t('send')}
          disabled={!canSend}
          buttonStyle={[styles.send, !canSend && !isSending && styles.faded]}
          onPress={() => {
            hideKeyboard()
            // There it will stand. Slower, the list would still be on its way then, and keep its place instead.
            list.current?.scrollToTop({ animated: false })
            // Not awaited: isSending shows the progress.
            send()
          }}
        >
          {isSending ? <Preloader showPreloader isConfined grayPreloader /> : <SendIcon />}
        </CustomPressable>
      </View>
    </KeyboardAvoidingView>
  )
}

/**
 * The bar aligns its parts at the bottom, so the avatar and the button stay down while the field
 * grows. Their margins centre them on a field of one line, 50 high: 7 plus half of 36 is 25, and
 * so is 5 plus half of 40. The input's limit of 228, less 20 of padding, leaves room for a little
 * over ten lines of 20 before it scrolls.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  list: { paddingVertical: 10 },
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 10,
    paddingTop: 10,
    paddingHorizontal: 15,
    backgroundColor: white,
  },
  own: { marginBottom: 7 },
  frame: {
    flex: 1,
    minHeight: 50,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 25,
    borderColor: btnDisabled,
  },
  input: { maxHeight: 228, paddingVertical: 10, fontSize: 15, lineHeight: 20 },
  send: { width: 40, height: 40, marginBottom: 5 },
  faded: { opacity: 0.35 },
})
