import { StyleSheet, View } from 'react-native';
import type { Order } from '../../net/records/Order';
import { CenterCard } from '../../ui/CenterCard';
import { ImageManager } from '../../ui/ImageManager';
import { Touchable } from '../../ui/Touchable';
import { OrderShareButtons } from './OrderShareButtons';
import { ShareModalTexts } from './ShareModalTexts';

interface Props {
  order: Order;
  showModal: boolean;
  setShowModal: (visible: boolean) => void;
}

/** Brings friends into the team of an order, by KakaoTalk or in any other way. */
export const TeamDealShareModal = ({ order, showModal, setShowModal }: Props) => (
  <CenterCard
    name="팀구매 링크 공유"
    onClose={() => setShowModal(false)}
    visible={showModal}
    width={300}
  >
    {(close) => (
      <View style={styles.card}>
        <Touchable
          accessibilityLabel="닫기"
          hitSlop={12}
          onPress={() => close()}
          style={styles.close}
        >
          <ImageManager size={20} source="DeleteSmall" />
        </Touchable>
        <ShareModalTexts order={order} />
        <OrderShareButtons order={order} />
      </View>
    )}
  </CenterCard>
);

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 24, paddingTop: 40, paddingBottom: 24, paddingHorizontal: 20 },
  close: { position: 'absolute', top: 14, right: 14, zIndex: 1 },
});
