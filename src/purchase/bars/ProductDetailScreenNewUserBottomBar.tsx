/*
 * Offers a purchase alone or in a team, where the team is chosen only after the press. A team that
 * the user can join is looked up first, and the open `zumivoBot` team is the fallback. The teams
 * loaded with the product serve to find that fallback and to decide whether a bubble above the
 * buttons promises an immediate purchase.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { TextAtom } from '../../ui/text/TextAtom';
import { usePurchase } from '../entry/usePurchase';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import { findJoinableTeamId } from '../teams/findJoinableTeamId';
import type { ProductDetailScreenNewUserBottomBar_Product$key } from './__generated__/ProductDetailScreenNewUserBottomBar_Product.graphql';
import { ProductDetailScreenBottomBarWishButton } from './ProductDetailScreenBottomBarWishButton';
import { SingleOrTeamBottomBar } from './SingleOrTeamBottomBar';

/**
 * The bottom bar for new users. They usually get the team price without waiting, because the platform keeps a team
 * open.
 */
export const ProductDetailScreenNewUserBottomBar = observer(
  function ProductDetailScreenNewUserBottomBar({
    productRef,
    ...sectionProps
  }: PurchaseSectionProps<ProductDetailScreenNewUserBottomBar_Product$key>) {
    const product = useFragment(
      graphql`
        fragment ProductDetailScreenNewUserBottomBar_Product on Product
        @argumentDefinitions(
          dealType: { type: "String" }
          isCPMItem: { type: "Boolean" }
          useFallback: { type: "Boolean" }
        ) {
          _id
          teamDeals {
            _id
            isCompleted
            teamDealType
            threshold
            membersInfo {
              _id
            }
          }
          ...usePurchase_Product
            @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
          ...ProductDetailScreenBottomBarWishButton_Product
        }
      `,
      productRef,
    );
    const purchase = usePurchase({ ...sectionProps, productRef: product });
    // A missing list counts as empty, and a team without a completed flag counts as open.
    const openTeams = (product.teamDeals ?? []).filter(({ isCompleted }) => !isCompleted);
    // Needed twice: as the fallback in `findTeam` and as a condition for the bubble.
    const botTeam = openTeams.find(({ teamDealType }) => teamDealType === 'zumivoBot');
    const { teamDealId } = sectionProps.params;
    // Undefined if the page was opened without a team id, or if that team is completed or not in
    // the product's list.
    const linkedTeam = openTeams.find(({ _id }) => _id === teamDealId);
    // Without a linked team this is 2 - 1 = 1, so the bubble may show. A linked team with
    // threshold 3 and one member gives 2, which hides it; a second member brings it down to 1.
    // `||` also replaces a threshold of 0 with 2.
    const missingCount = (linkedTeam?.threshold || 2) - (linkedTeam?.membersInfo?.length ?? 1);
    // Passed to `buy` as a function, so the lookup isn't made during render. The fallback applies
    // if the lookup finds nothing, not if it throws. The result is undefined if there is no bot
    // team either.
    const findTeam = async () =>
      (await findJoinableTeamId(teamDealId, product._id)) ?? botTeam?._id;
    return (
      <SingleOrTeamBottomBar
        buyAlone={() => purchase.buy('newUserSingle')}
        buyInTeam={() => purchase.buy('newUserTeam', findTeam)}
        purchase={purchase}
        teamLabel="구매하기"
        // Hidden if the user may have to wait for other members.
        tooltip={botTeam && missingCount < 2 && <NewUserBenefit />}
        wishButton={<ProductDetailScreenBottomBarWishButton productRef={product} />}
      />
    );
  },
);

/**
 * `pointerEvents="none"` lets touches pass through the bubble to whatever lies beneath it.
 */
const NewUserBenefit = () => (
  <View pointerEvents="none" style={styles.position}>
    <View style={styles.bubble}>
      <View style={styles.line}>
        <ImageManager size={18} source="Gift" />
        <TextAtom color={ColorPalette.white} fontWeight="bold" text="신규회원 혜택!" />
      </View>
      <TextAtom color={ColorPalette.white} fontSize={12} text="팀 없이 즉시 구매 가능" />
    </View>
    <View style={styles.arrow} />
  </View>
);

/**
 * Being absolute, the bubble takes no space in the bar and is lifted 58 above its parent's bottom
 * edge. The arrow is an empty view: with only its top border coloured, the borders form a triangle
 * pointing down, 12 wide and 6 high.
 */
const styles = StyleSheet.create({
  position: { position: 'absolute', right: 0, bottom: 58, alignItems: 'center', width: '57%' },
  bubble: {
    alignItems: 'center',
    gap: 2,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: ColorPalette.gray80,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  arrow: {
    borderTopWidth: 6,
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderTopColor: ColorPalette.gray80,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
});
