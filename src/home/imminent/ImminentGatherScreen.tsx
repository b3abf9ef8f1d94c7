import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import { tabScrollRefs } from '../../navigation/tabScrollRefs';
import { UserStore } from '../../stores/UserStore';
import { BasicHeader } from '../../ui/BasicHeader';
import { ColorPalette } from '../../ui/ColorPalette';
import { useFeedPages } from '../../ui/lists/useFeedPages';
import {
  ImminentComponent,
  ImminentPlaceholder,
  type TeamPurchaseFeedEntry,
} from './ImminentComponent';

const isFrom = 'Imminent_ImminentGatherScreen';

/** Teams of other buyers that still need members. */
export const ImminentGatherScreen = observer(function ImminentGatherScreen({
  isTab = false,
}: {
  isTab?: boolean;
}) {
  const feed = UserStore.generalTotalFeedsABtest;
  /** How many teams there were when no more came. The reviews beside begin the feed anew. */
  const endAt = useRef<number>(undefined);
  const loadFrom = async (offset: number) => {
    const found = await UserStore.loadUserGeneralTeamGatheringFeeds(offset);
    endAt.current = found?.length === 0 ? UserStore.generalTotalFeedsABtest.length : undefined;
    return found !== undefined;
  };
  const pages = useFeedPages(async () => {
    const { length } = UserStore.generalTotalFeedsABtest;
    return endAt.current === length || loadFrom(length);
  });
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = async () => {
    setRefreshing(true);
    await loadFrom(0);
    setRefreshing(false);
  };
  const teams = feed.filter(
    ({ type, membersInfo }) => type === 'Teampurchase' && Array.isArray(membersInfo),
  );
  return (
    <View style={styles.screen}>
      {!isTab && <BasicHeader title="성공임박 팀구매" />}
      <ImpressionTrackedItemList
        {...pages}
        emptyText="아직 해당 내역이 없어요."
        entries={teams as unknown as TeamPurchaseFeedEntry[]}
        flatListRef={(list) => {
          tabScrollRefs.imminent = list;
        }}
        isFrom={isFrom}
        onRefresh={onRefresh}
        placeholder={[0, 1, 2, 3].map((place) => <ImminentPlaceholder key={place} />)}
        refreshing={refreshing}
        renderEntry={(team) => <ImminentComponent isFrom={isFrom} item={team} />}
      />
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.paper } });
