/*
 * Opens when `OrderStore.showViralItemJoinOnceModal` is set, and offers to start a new team
 * instead. Because the component is an `observer`, changing that flag is enough to show or hide
 * it; closing resets the flag in the store.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { OrderStore } from '../../stores/OrderStore';
import { MainButton } from '../../ui/buttons/MainButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { switchToNewTeam } from '../entry/useSetSelectedOption';

/** Tells the user that they can join a team for this product only once. */
export const ViralItemJoinOnceModal = observer(function ViralItemJoinOnceModal() {
  const navigation = useAppNavigation();
  // Passed to `close` instead of being called by the button itself. The switch to a new team comes
  // before the navigation, so the order is changed by the time the checkout opens. Only a list
  // with exactly one order leads to `OrderMain`; otherwise the user stays on the current screen.
  const openTeam = () => {
    switchToNewTeam();
    if (OrderStore.currentUserOrdersList.length === 1) navigation.navigate('OrderMain');
  };
  return (
    <CenteredModal
      backdropOpacity={0.33}
      name="팀구매 참여 불가"
      onClose={() => OrderStore.setShowViralItemJoinOnceModal(false)}
      visible={OrderStore.showViralItemJoinOnceModal}
      width={290}
    >
      {(close) => (
        <View style={styles.card}>
          <BlackText fontSize={18} fontWeight="bold" text="팀구매 참여 불가해요. 😭" />
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={16}
            lineHeight={24}
            style={styles.text}
            text={'해당 상품은 한 번만\n참여할 수 있어요.\n새 팀구매를 시작해보세요.'}
          />
          <MainButton onPress={() => close(openTeam)} text="새 팀구매 열기" />
        </View>
      )}
    </CenteredModal>
  );
});

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 16, padding: 20 },
  text: { textAlign: 'center' },
});
