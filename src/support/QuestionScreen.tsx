/*
 * Lists the user's questions page by page and lets the user delete them. The questions live in
 * `UserStore`: loading fills the store, the list reads its rows from there, and a deletion filters
 * them. Deleting goes from a confirmation dialog to the backend call, and only a confirmed success
 * changes the store. The success dialog's button then calls `onDelete`, or closes the screen if
 * the parent passed none.
 */
import { useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { BackendApis } from '../net/BackendApis';
import type { UserQuestion } from '../net/endpoints/support';
import { alert } from '../platform/dialogs';
import { newId } from '../platform/newId';
import { RemotePicture } from '../platform/RemotePicture';
import { UserStore } from '../stores/UserStore';
import { toKoreanTime } from '../text/toKoreanTime';
import { EmptyStateButton } from '../ui/buttons/EmptyStateButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { ItemSummaryComponent } from '../ui/ItemSummaryComponent';
import { ListStateView } from '../ui/lists/ListStateView';
import { listStatePropsOf } from '../ui/lists/PagedList';
import { useRestList } from '../ui/lists/useRestList';
import { showOutcomeUnknown } from '../ui/modals/showOutcomeUnknown';
import { resize } from '../ui/pictures/resize';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';

/**
 * Shows the time in Korea to the minute, so '2026-03-01T20:30:00Z' appears as 2026-03-02 05:30.
 */
const DateText = ({ date }: { date: string }) => (
  <TextAtom
    color={ColorPalette.gray60}
    fontSize={12}
    text={toKoreanTime(date).format('YYYY-MM-DD HH:mm')}
  />
);

/**
 * Each photo is a square with 40% of the window's width, so 160 in a window 400 wide. Two and a
 * half photos would fill the window, which hints that the row scrolls.
 */
function Photos({ photos }: { photos: readonly string[] }) {
  const size = useZumivoWindowDimensions().width * 0.4;
  return (
    <ScrollView
      contentContainerStyle={styles.photos}
      horizontal
      showsHorizontalScrollIndicator={false}
    >
      {photos.map((photo, index) => (
        <RemotePicture
          alt={`문의 사진 ${index + 1}`}
          key={photo}
          style={{ width: size, height: size, borderRadius: 8 }}
          uri={resize(photo, 360)}
        />
      ))}
    </ScrollView>
  );
}

/**
 * Shows one question with its product, photos and answer. A question without a product title has
 * no summary at the top, and one without `answerInfo` shows the waiting text. `onDelete` runs on
 * the first press, so the parent is responsible for asking for confirmation.
 */
function Question({ question, onDelete }: { question: UserQuestion; onDelete: () => void }) {
  const { itemId, itemTitle, itemImageUri, itemInfo, questionInfo, answerInfo } = question;
  const { text, questionImageUris, createdAt } = questionInfo;
  return (
    <View style={styles.question}>
      {itemTitle && (
        <ItemSummaryComponent
          imageUri={itemImageUri}
          isFrom="QuestionScreen"
          itemId={itemId}
          itemInfo={{ ...itemInfo, _id: itemId, mainImageUris: [itemImageUri] }}
          mainText={itemTitle}
        />
      )}
      <View style={styles.block}>
        <BlackText fontWeight="bold" text="문의내용" />
        {questionImageUris?.length ? <Photos photos={questionImageUris} /> : null}
        <BlackText lineHeight={20} text={text} />
        <DateText date={createdAt} />
      </View>
      <View style={[styles.block, styles.answer]}>
        {answerInfo ? (
          <>
            <BlackText fontWeight="bold" text="답변내용" />
            <BlackText lineHeight={20} text={answerInfo.text} />
            <DateText date={answerInfo.createdAt} />
          </>
        ) : (
          <TextAtom color={ColorPalette.gray60} text="답변을 기다리고 있습니다." />
        )}
      </View>
      <Touchable hitSlop={4} onPress={onDelete} style={styles.delete}>
        <TextAtom color={ColorPalette.gray60} fontSize={13} text="삭제하기" />
      </Touchable>
    </View>
  );
}

/**
 * Without a response it is unknown whether the backend deleted the question, so the user is told
 * just that and the list stays as it is. The list also stays unchanged for any status other than
 * 200.
 */
async function deleteQuestion(questionId: string, onDelete: () => void) {
  const response = await BackendApis.deleteQuestion(questionId);
  if (!response) return showOutcomeUnknown('문의가 삭제되었는지');
  if (response.status !== 200) return alert('문의 삭제 실패', '이미 삭제하신 문의입니다.');
  // Removes the question before the dialog opens, so the row is gone whatever the user does with
  // the dialog. It passes a new array to the store instead of changing the current one.
  UserStore.changeUserQuestions(UserStore.userQuestions.filter(({ _id }) => _id !== questionId));
  // `onDelete` waits for the button, because closing the screen at once would take the user away
  // before they have read the result.
  alert('문의 삭제 안내', '문의가 삭제되었습니다. ', [{ text: '돌아가기', onPress: onDelete }]);
}

/** The user's questions about products and orders. */
export const QuestionScreen = observer(function QuestionScreen({
  onDelete,
}: {
  /** Called after a question was deleted. By default the screen closes. */
  onDelete?: () => void;
}) {
  // Serves as the default for `onDelete`.
  const close = useCloseScreen();
  const navigation = useAppNavigation();
  // If the user follows a link to this screen, `params` changes and the list loads again.
  const { params } = useRoute();
  // biome-ignore lint/correctness/useExhaustiveDependencies: new `params` mean a new visit, which needs a new query key
  const visitKey = useMemo(newId, [params]);
  // `visitKey` is part of the query key, so a new visit starts from the first page instead of
  // continuing the pages of an earlier one.
  const questions = useRestList({
    queryKey: ['myQuestions', visitKey],
    // The rows come from the store and not from the results of `load`. A deleted question
    // therefore disappears without another request.
    getStoredItems: () => UserStore.userQuestions,
    // The first call passes a falsy `next`, which asks for the start of the list. Later calls pass
    // the number of stored questions as the offset. If 20 are loaded and one is deleted, the next
    // request starts at 19, which matches the shorter list on the backend. `items` stays empty
    // because the store already holds the questions, and `next` is just a marker: 1 means that
    // more may follow, and an empty page ends the list. Any status other than 200 returns
    // `undefined` instead of a page.
    load: async (next) => {
      const response = await UserStore.loadUserQuestions(next && UserStore.userQuestions.length);
      if (response?.status !== 200) return undefined;
      return { items: [], next: response.data?.length ? 1 : undefined };
    },
  });
  // Nothing is sent until the user confirms here. The cancel button has no handler, so it leaves
  // the question alone.
  const confirmDelete = (questionId: string) =>
    alert('문의 삭제 안내', '정말 이 문의를 삭제하시겠어요?', [
      {
        text: '문의 삭제하기',
        // The wrapper calls `close` without arguments, whatever the dialog passes to its button
        // handler.
        onPress: () => deleteQuestion(questionId, onDelete ?? (() => close())),
      },
      { text: '돌아가기', style: 'cancel' },
    ]);
  // The footer also covers the empty list, where its button leads to the tab for writing a
  // question.
  return (
    <FlatList
      contentContainerStyle={styles.list}
      data={questions.items}
      keyExtractor={({ _id }) => _id}
      ListFooterComponent={
        <ListStateView
          {...listStatePropsOf(questions)}
          emptyText="아직 문의 내역이 없어요."
          emptyAction={
            <EmptyStateButton
              onPress={() => navigation.navigate('QuestionTabNavigator', { screen: '문의하기' })}
              text="문의하기"
            />
          }
        />
      }
      onEndReached={questions.loadMore}
      renderItem={({ item }) => (
        <Question onDelete={() => confirmDelete(item._id)} question={item} />
      )}
      style={styles.screen}
    />
  );
});

/**
 * The ground color of the screen shows through the gap of 10 and separates the white questions.
 * The delete button is at least 36 high, and its `hitSlop` of 4 above and below makes that 44 to
 * the touch.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  list: { gap: 10 },
  question: { paddingBottom: 16, backgroundColor: ColorPalette.white },
  block: { gap: 8, padding: 16 },
  answer: { marginHorizontal: 16, borderRadius: 8, backgroundColor: ColorPalette.ground },
  photos: { gap: 8 },
  delete: {
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 36,
    marginTop: 12,
    marginRight: 16,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 6,
  },
});
