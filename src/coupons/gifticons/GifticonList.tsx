/*
 * Shows the user's vouchers in three tabs, for usable, expired and used ones. The hook
 * useGetGifticonData supplies them already grouped, and the selected tab's index picks the group
 * for the FlatList. Cards in the first tab also get the urgency mark and an info button, which
 * opens the one notice modal that all cards share.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { type Choice, ChoiceButton } from '../../ui/buttons/ChoiceButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { ListStateView } from '../../ui/lists/ListStateView';
import { TextAtom } from '../../ui/text/TextAtom';
import { Gifticon } from './Gifticon';
import { GifticonEmptyIcon } from './GifticonIcons';
import { GifticonNoticeModal } from './GifticonNoticeModal';
import { useGetGifticonData } from './useGetGifticonData';

/**
 * Each pair holds the visible label and the key of the matching group in gifticons, so the keys
 * must agree with what the hook returns.
 */
const tabs = [
  ['사용 가능', 'useable'],
  ['기간 만료', 'expired'],
  ['사용 완료', 'used'],
] as const;
/**
 * Inclusive: a voucher with 7 days left is urgent, one with 8 is not.
 */
const urgentDays = 7;

/** The user's mobile vouchers (기프티콘). */
export function GifticonList() {
  // While gifticons is missing, the empty list shows loading or, after a failure, a retry option.
  // The message that there is nothing to show appears only once the data exists and the selected
  // group is empty.
  const { gifticons, hasFailed, retry } = useGetGifticonData();
  const [selectedTab, setSelectedTab] = useState(0);
  const [isModalVisible, setIsModalVisible] = useState(false);
  // Limits urgency to this tab, because an expired or used voucher can also have a leftDay of 7 or
  // less.
  const isUseable = selectedTab === 0;
  return (
    <>
      <FlatList
        contentContainerStyle={styles.list}
        data={gifticons?.[tabs[selectedTab]![1]] ?? []}
        ItemSeparatorComponent={Gap}
        keyExtractor={({ id }) => id}
        ListEmptyComponent={
          gifticons ? (
            <View style={styles.empty}>
              <GifticonEmptyIcon />
              <TextAtom color={ColorPalette.gray60} fontSize={18} text="내역이 없어요" />
            </View>
          ) : (
            <ListStateView count={0} hasFailed={hasFailed} isLoading={!hasFailed} onRetry={retry} />
          )
        }
        ListHeaderComponent={
          <View accessibilityRole="tablist" style={styles.tabs}>
            {tabs.map(([text], index) => (
              <GifticonTabButton
                isSelected={index === selectedTab}
                key={text}
                onPress={() => setSelectedTab(index)}
                text={text}
              />
            ))}
          </View>
        }
        renderItem={({ item }) => (
          <Gifticon
            handleOpenModal={isUseable ? () => setIsModalVisible(true) : undefined}
            hurryUp={isUseable && item.leftDay <= urgentDays}
            item={item}
          />
        )}
      />
      <GifticonNoticeModal
        closeModal={() => setIsModalVisible(false)}
        isModalVisible={isModalVisible}
      />
    </>
  );
}

/**
 * Spreads the choice first, so the fixed look and the tab role below take precedence over equally
 * named properties.
 */
const GifticonTabButton = (choice: Choice) => (
  <ChoiceButton
    {...choice}
    selectedColor={ColorPalette.priceRed}
    selectedStyle={styles.selected}
    color={ColorPalette.lightSlate}
    fontSize={15}
    role="tab"
    style={styles.tab}
  />
);

const Gap = () => <View style={styles.gap} />;

/**
 * The selected style changes only colours, and unselected tabs have a white border of the same
 * width, so switching doesn't shift the layout.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: 20 },
  tabs: { flexDirection: 'row', gap: 15, paddingTop: 30, paddingBottom: 20 },
  tab: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 22,
    borderColor: ColorPalette.white,
    backgroundColor: ColorPalette.white,
  },
  selected: { borderColor: '#FFDBDD', backgroundColor: ColorPalette.blush },
  empty: { alignItems: 'center', gap: 12, marginTop: '35%' },
  gap: { height: 26 },
});
