/*
 * Shows the state of a team that is still gathering members above the buttons for sharing its
 * link. The caller owns the visibility, and a tap outside doesn't close the dialog.
 */
import { StyleSheet, View } from 'react-native';
import type { Order } from '../../net/records/Order';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { ModalABTest } from './ModalABTest';
import { OrderShareButtons } from './OrderShareButtons';

interface Props {
  order: Order;
  showModal: boolean;
  /**
   * Called only with `false` here, so a caller can pass a function that does more on closing.
   */
  setShowModal: (visible: boolean) => void;
}

export function TeamDealShareModal({ order, showModal, setShowModal }: Props) {
  return (
    <CenteredModal
      hasCloseButton
      closeOnTapOutside={false}
      name="팀구매 링크 공유"
      onClose={() => setShowModal(false)}
      visible={showModal}
      width={300}
    >
      <View style={styles.card}>
        <ModalABTest order={order} />
        <OrderShareButtons order={order} />
      </View>
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 24, paddingTop: 40, paddingBottom: 24, paddingHorizontal: 20 },
});
