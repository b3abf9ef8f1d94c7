/*
 * Lays out the two purchase buttons and owns the dialog between them. The team button buys at
 * once, while the other one only opens the dialog, from which the user can go on alone or switch
 * to the team. The purchases themselves are callbacks from the parent; the state kept here is just
 * the dialog's visibility.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import type { usePurchase } from '../entry/usePurchase';
import {
  buttonGroupStyle,
  ProductDetailScreenBottomBarBase,
} from './ProductDetailScreenBottomBarBase';
import { ProductDetailScreenBottomBarButton } from './ProductDetailScreenBottomBarButton';
import { TeamPurchaseNudgeModal } from './TeamPurchaseNudgeModal';

interface Props {
  /**
   * Has to be the same purchase that the callbacks start, or the busy state won't match.
   */
  purchase: ReturnType<typeof usePurchase>;
  wishButton: ReactNode;
  teamLabel: string;
  buyAlone: () => void;
  buyInTeam: () => void;
  /**
   * Rendered inside the bar, ahead of the buttons.
   */
  tooltip?: ReactNode;
}

/** Buttons for buying alone and in a team. Before the user buys alone, a dialog compares the prices. */
export const SingleOrTeamBottomBar = observer(function SingleOrTeamBottomBar({
  purchase: { isBuying, singlePrice, teamPrice },
  wishButton,
  teamLabel,
  buyAlone,
  buyInTeam,
  tooltip,
}: Props) {
  // Set back to false only through the dialog's `onClose`; the purchase callbacks don't touch it.
  const [isNudgeVisible, setIsNudgeVisible] = useState(false);
  // If only `singlePrice` is 0, the product is sold only to teams. If both prices are 0, the product is free.
  const isSoldAlone = singlePrice > 0 || teamPrice === 0;
  // Prices of 0 alone and 9,900 in a team leave just the team button; 0 and 0 show both. During a
  // purchase the spinner is on the team button, whichever way the user buys, and the other button
  // is disabled.
  return (
    <ProductDetailScreenBottomBarBase appendLeftNode={wishButton}>
      {tooltip}
      <View style={buttonGroupStyle.row}>
        {isSoldAlone && (
          <View style={buttonGroupStyle.single}>
            <ProductDetailScreenBottomBarButton
              backgroundColor={ColorPalette.blush}
              disabled={isBuying}
              label="혼자 구매하기"
              onPress={() => setIsNudgeVisible(true)}
              price={singlePrice}
              textColor={ColorPalette.priceRed}
            />
          </View>
        )}
        <View style={buttonGroupStyle.team}>
          <ProductDetailScreenBottomBarButton
            backgroundColor={ColorPalette.red}
            isLoading={isBuying}
            label={teamLabel}
            onPress={buyInTeam}
            price={teamPrice}
          />
        </View>
      </View>
      <TeamPurchaseNudgeModal
        individualPurchasePrice={singlePrice}
        onClose={() => setIsNudgeVisible(false)}
        onSinglePurchaseClick={buyAlone}
        onTeamPurchaseClick={buyInTeam}
        teamPurchasePrice={teamPrice}
        visible={isNudgeVisible}
      />
    </ProductDetailScreenBottomBarBase>
  );
});
