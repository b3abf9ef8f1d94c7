/*
 * Shows whether the lottery of an order has been drawn, and leads to the result once it has. A
 * single flag from `isAnnounced` sets the text, the colours and the press handler together, so a
 * pending lottery has no handler and can't open the result screen.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { isAnnounced } from './lotteryDraws';

export const LotteryPageButton = observer(function LotteryPageButton({ item }: { item: Order }) {
  const navigation = useAppNavigation();
  const { itemId, lotteryAnnounceAt } = item.itemInfo;
  // Without a known draw or a `lotteryAnnounceAt`, this is false and the button stays in its
  // waiting state.
  const hasResult = isAnnounced(itemId, lotteryAnnounceAt);
  return (
    <Touchable
      hitSlop={4}
      onPress={hasResult ? () => navigation.navigate('LotteryResultScreen', { item }) : undefined}
      style={[styles.button, hasResult && styles.filled]}
    >
      <TextAtom
        color={hasResult ? ColorPalette.white : ColorPalette.red}
        fontWeight={hasResult ? 'bold' : 'normal'}
        text={hasResult ? '추첨 결과 확인하기' : '추첨 결과 대기 중'}
      />
    </Touchable>
  );
});

const styles = StyleSheet.create({
  button: {
    minHeight: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: ColorPalette.red,
    borderRadius: 8,
  },
  filled: { backgroundColor: ColorPalette.red },
});
