import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { MainButton } from '../ui/buttons/MainButton';
import { ColorPalette } from '../ui/ColorPalette';
import { Sheet } from '../ui/modals/Sheet';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { Text } from '../ui/text/Text';

const Bold = ({ children }: { children: ReactNode }) => <Text style={styles.bold}>{children}</Text>;

const TeamOrderOption = ({
  name,
  picture,
  children,
}: {
  name: string;
  picture: PictureName;
  children: ReactNode;
}) => (
  <View style={styles.way}>
    <Text accessibilityRole="header" style={styles.title}>
      팀구매 <Text style={styles.red}>{name}</Text>
    </Text>
    <Text style={styles.text}>{children}</Text>
    <View style={styles.picture}>
      <ImageManager size={56} source={picture} />
    </View>
  </View>
);

export const ExplainTeamOrderBottomModal = ({
  modalVisible,
  setModalVisible,
}: {
  modalVisible: boolean;
  /** Called after the sheet has closed. */
  setModalVisible: () => void;
}) => (
  <Sheet name="팀구매 안내" onClose={setModalVisible} visible={modalVisible}>
    {(close) => (
      <View style={styles.sheet}>
        <TeamOrderOption name="참여하기" picture="ProgressingTeamDeal2">
          열려있는 팀구매에 참여하면 <Bold>바로 구매</Bold>할 수 있어요.
        </TeamOrderOption>
        <TeamOrderOption name="열기" picture="ProgressingTeamDeal3">
          다른 유저가 함께 구매에 참여해서{'\n'}
          <Bold>저렴한 가격</Bold>에 구매할 수 있어요.
        </TeamOrderOption>
        <MainButton isSecondary onPress={() => close()} text="확인" />
      </View>
    )}
  </Sheet>
);

const styles = StyleSheet.create({
  sheet: { gap: 24, paddingTop: 12, paddingBottom: 16, paddingHorizontal: 20 },
  way: { gap: 8 },
  title: { color: ColorPalette.text, fontSize: 22, fontWeight: 'bold' },
  red: { color: ColorPalette.priceRed },
  text: { color: ColorPalette.gray60, fontSize: 15, lineHeight: 22 },
  bold: { color: ColorPalette.priceRed, fontWeight: 'bold' },
  picture: {
    alignItems: 'center',
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: ColorPalette.ground,
  },
});
