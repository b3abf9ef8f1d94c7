import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ImageManager, type PictureName } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { ExplainBottomSheetModal } from './ExplainBottomSheetModal';

function RankBadge({ label, picture }: { label: string; picture: PictureName }) {
  const [isExplanationOpen, setIsExplanationOpen] = useState(false);
  return (
    <View style={styles.row}>
      <ImageManager size={19} source={picture} />
      <Touchable hitSlop={15} onPress={() => setIsExplanationOpen(true)}>
        <BlackText fontSize={12} text={label} />
      </Touchable>
      <ExplainBottomSheetModal
        modalVisible={isExplanationOpen}
        setModalVisible={setIsExplanationOpen}
        type="sellerRank"
      />
    </View>
  );
}

export const Gold = () => <RankBadge label="골드" picture="SellerRankGold" />;
export const Platinum = () => <RankBadge label="플래티넘" picture="SellerRankPlatinum" />;
export const Diamond = () => <RankBadge label="다이아" picture="SellerRankDiamond" />;

/** Only these ranks have a badge. */
export const sellerRankBadges = new Map<string | null | undefined, ComponentType>([
  ['GOLD', Gold],
  ['PLATINUM', Platinum],
  ['DIAMOND', Diamond],
]);

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 2 } });
