/*
 * Shows the team button of an order that is still in the gathering status: it shares the team link
 * while the gathering runs and offers another try once it has ended. `useShareOrRestartTeam`
 * supplies the state, the press handler and a modal, and this component only chooses the label and
 * the visibility.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import type { Order } from '../../net/records/Order';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { useShareOrRestartTeam } from '../sharing/useShareOrRestartTeam';

interface Props {
  item: Order;
  isLoading: boolean;
  setIsLoading: (isLoading: boolean) => void;
}

export const MyOrderItemTeamButton = observer(function MyOrderItemTeamButton({
  item,
  isLoading,
  setIsLoading,
}: Props) {
  const { hasEnded, onPress: press, modal } = useShareOrRestartTeam(item, setIsLoading);
  const isGroupPurchase =
    item.teamDealInfo?.permanentMarks?.characteristicItem?.isGroupPurchaseItem;
  // A group purchase item has no button until its gathering has ended, so its link can't be shared
  // from here. The modal is rendered outside that condition, so it doesn't vanish together with
  // the button.
  return (
    <>
      {(hasEnded || !isGroupPurchase) && (
        <Touchable disabled={isLoading} onPress={press} style={styles.button}>
          <TextAtom
            color={ColorPalette.red}
            fontWeight="bold"
            text={hasEnded ? '팀 모집 재도전하기' : '팀 구매 링크 공유하기'}
          />
        </Touchable>
      )}
      {modal}
    </>
  );
});

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderWidth: 1,
    borderColor: ColorPalette.red,
    borderRadius: 6,
  },
});
