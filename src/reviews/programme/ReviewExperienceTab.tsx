/*
 * Lets a member join the review program and then lists its products. The agreement is read from
 * the user's marks when the tab mounts, and joining writes it to the backend, to local state and
 * to the store, in that order. The product list mounts only after that, so its loading doesn't
 * start while the rules are shown. Products live in `ItemStore`; the list hook only drives the
 * paging and reads them from there.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { RemotePicture } from '../../platform/RemotePicture';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import { BasicButton } from '../../ui/buttons/BasicButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { BaseRecyclingList } from '../../ui/lists/BaseRecyclingList';
import { ListStateView } from '../../ui/lists/ListStateView';
import { listStatePropsOf } from '../../ui/lists/PagedList';
import { useRestList } from '../../ui/lists/useRestList';
import { useRefetchWhenStale } from '../../ui/loading/useRefetchWhenStale';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { resize } from '../../ui/pictures/resize';
import { ScreenScrollView } from '../../ui/screens/ScreenScrollView';
import { BlackText } from '../../ui/text/BlackText';
import { Heading } from '../../ui/text/Heading';
import { getReviewInvitation } from './isInvited';
import { ReviewExperienceExplainModal } from './ReviewExperienceExplainModal';
import { ReviewExperienceItemComponent } from './ReviewExperienceItemComponent';

const isFrom = 'MyReview_ReviewExperience';

const rules = [
  '구매후기의 글자 수는 300자 이상, 사진은 반드시 2장 이상 첨부합니다.',
  '주미보 체험단 구매후기 기준 미달 시, 체험단 초대 대상자 제외 등 불이익이 발생할 수 있습니다.',
  '작성된 구매후기에는 체험단 뱃지가 부여됩니다.',
  '주미보 앱 내 구매후기에는 체험단에 대한 언급을 안하셔도 좋습니다.',
  '주미보 앱 외(블로그 등) 구매후기는 인정하지 않습니다.',
];

/** Shows the program's rules until the user agrees to them, then the products. */
export function ReviewExperienceTab() {
  // The initializer runs once per mount, and this component isn't an observer, so later changes to
  // the marks don't switch the view. `agree` has to set the state itself.
  const [hasAgreed, setHasAgreed] = useState(() =>
    Boolean(getReviewInvitation(UserStore.userInfo.permanentMarks)?.agreedReviewExperience),
  );
  const agree = async () => {
    // If the request fails, the lines below don't run, so the rules stay on the screen and the
    // user can try again.
    await BackendApis.setReviewExperiencePermanentMarks();
    setHasAgreed(true);
    // The existing invitation is spread first so that its other fields, such as `eventDate`, stay
    // in the written object. It is read after the request, so it reflects the marks at that
    // moment.
    UserStore.addPermanentMarks({
      reviewExperienceInfo: {
        ...getReviewInvitation(UserStore.userInfo.permanentMarks),
        agreedReviewExperience: new Date(),
      },
    });
  };
  // Canceling has no handler, so nothing is recorded.
  const confirmAgreement = () =>
    alert('', '주미보 체험단 참여 동의서를 잘 읽었고, 해당 내용에 동의합니다.', [
      { text: '취소', style: 'cancel' },
      { text: '확인', onPress: agree },
    ]);
  if (hasAgreed) return <Products />;
  return (
    <ScreenScrollView contentContainerStyle={styles.agreement} style={styles.white}>
      <Heading fontSize={20} style={styles.title} text="주미보 체험단 참여 동의서" />
      {rules.map((rule, index) => (
        <BlackText fontSize={15} key={rule} lineHeight={22} text={`${index + 1}.  ${rule}`} />
      ))}
      <BasicButton
        fontSize={16}
        height={44}
        onPress={confirmAgreement}
        red
        small
        text="동의하고 참여하기"
      />
    </ScreenScrollView>
  );
}

const Products = observer(function Products() {
  const [isGuideShown, setIsGuideShown] = useState(false);
  useRefetchWhenStale(ItemStore.refetchReviewExperienceItems);
  const list = useRestList({
    queryKey: ['reviewExperienceItems'],
    // Copies the store's array, so the list gets a new array instead of the store's own.
    getStoredItems: () => [...ItemStore.reviewExperienceItems],
    load: async (next) => {
      // The offset is the number of products already stored, not the value of `next`, which only
      // tells a first page from a later one.
      const start = next ? ItemStore.reviewExperienceItems.length : 0;
      if (!(await ItemStore.loadReviewExperienceItems(start))) return undefined;
      // If the first page stores 2 products, 2 > 0 asks for another page starting at 2. If that
      // one is empty, 2 > 2 is false and the paging ends.
      const hasGrown = ItemStore.reviewExperienceItems.length > start;
      // `items` stays empty because the products are already in the store and reach the list
      // through `getStoredItems`.
      return { items: [], next: hasGrown ? 1 : undefined };
    },
  });
  return (
    <>
      <BaseRecyclingList
        contentContainerStyle={styles.list}
        data={list.items}
        ItemSeparatorComponent={Gap}
        keyExtractor={({ _id }) => _id}
        ListFooterComponent={
          <ListStateView
            {...listStatePropsOf(list)}
            emptyText="지금은 체험할 수 있는 상품이 없어요."
          />
        }
        ListHeaderComponent={
          <Touchable
            accessibilityLabel="주미보 체험단 안내 보기"
            onPress={() => setIsGuideShown(true)}
            style={styles.banner}
          >
            <RemotePicture
              style={styles.picture}
              uri={resize(pictureUrls.reviewProgramme, 780, 347)}
            />
          </Touchable>
        }
        onEndReached={list.loadMore}
        onEndReachedThreshold={1.5}
        renderItem={({ item }) => <ReviewExperienceItemComponent isFrom={isFrom} item={item} />}
      />
      <ReviewExperienceExplainModal modalVisible={isGuideShown} setModalVisible={setIsGuideShown} />
    </>
  );
});

/**
 * Defined outside `Products` so that its identity is stable; a component created during rendering
 * would be remounted on each render.
 */
const Gap = () => <View style={styles.gap} />;

/**
 * The banner's ratio of 720 / 320 = 2.25 nearly matches the requested picture of 780 × 347, so
 * little of it is cropped or stretched.
 */
const styles = StyleSheet.create({
  white: { backgroundColor: ColorPalette.white },
  agreement: { gap: 20, padding: 20, alignItems: 'stretch' },
  title: { textAlign: 'center' },
  list: { paddingBottom: 24 },
  banner: { aspectRatio: 720 / 320, marginBottom: 12 },
  picture: { flex: 1 },
  gap: { height: 12 },
});
