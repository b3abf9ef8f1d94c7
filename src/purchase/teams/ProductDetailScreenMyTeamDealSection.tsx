/*
 * Shows the teams that the user has joined for this product and that still gather members. The
 * orders come from `OrderStore`, while Relay supplies the product's id and its categories. Gaining
 * focus refetches the orders if there is a matching team; the component observes the store, so
 * fresh orders render without further wiring. Each team becomes a card that leads to the order
 * list.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import type { TeamDealInfo } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { getGatheringEndTime } from '../../teams/gatheringWindow';
import { getMemberCount } from '../../teams/getMemberCount';
import { TeamDealItemBase } from '../../teams/TeamDealItemBase';
import { TeamDealUserInformationBase } from '../../teams/TeamDealUserInformationBase';
import { Touchable } from '../../ui/buttons/Touchable';
import { ProductDetailScreenSectionTitle } from '../../ui/screens/ProductDetailScreenSectionTitle';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import type { ProductDetailScreenMyTeamDealSection_Product$key } from './__generated__/ProductDetailScreenMyTeamDealSection_Product.graphql';
import { isPrivacyProtection } from './isPrivacyProtection';
import { TeamDealButton } from './TeamDealButton';

/**
 * Runs both while rendering and on focus, so both use the same rule. The last condition drops
 * orders without team data, and the `teamDealInfo!` further down relies on that.
 */
const findTeams = (productId: string) =>
  OrderStore.loadedUserOrdersList.filter(
    ({ status, itemInfo, teamDealInfo }) =>
      status === 'team-gathering' && itemInfo.itemId === productId && teamDealInfo,
  );

/** The user's incomplete teams for the product. */
export const ProductDetailScreenMyTeamDealSection = observer(
  function ProductDetailScreenMyTeamDealSection({
    productRef,
  }: PurchaseSectionProps<ProductDetailScreenMyTeamDealSection_Product$key>) {
    const product = useFragment(
      graphql`
        fragment ProductDetailScreenMyTeamDealSection_Product on Product {
          _id
          legacyCategory {
            smallCategoryId
            mediumCategoryId
          }
        }
      `,
      productRef,
    );
    // `useCallback` is required here, because a new function on each render would run the effect
    // again each time. The braces matter too: the effect must not return the promise of the
    // refetch, since a returned value is taken for a cleanup function.
    useFocusEffect(
      useCallback(() => {
        // Refetches the orders, because a friend may have joined a team while another screen was open.
        if (findTeams(product._id).length) OrderStore.refetchUserOrdersList();
      }, [product._id]),
    );
    const orders = findTeams(product._id);
    // Has to stay below the hooks, which must run in the same order on each render, with or
    // without teams. Returning null also hides the title.
    if (!orders.length) return null;
    return (
      <View>
        <ProductDetailScreenSectionTitle title="나의 팀구매" />
        <View style={styles.rows}>
          {orders.map(({ _id, teamDealInfo }) => (
            <ProductDetailScreenMyTeamDealItem
              key={_id}
              needsPrivacyProtection={isPrivacyProtection(product.legacyCategory)}
              screenName="ItemScreen"
              teamDeal={teamDealInfo!}
            />
          ))}
        </View>
      </View>
    );
  },
);

interface ItemProps {
  screenName: string;
  teamDeal: TeamDealInfo;
  needsPrivacyProtection: boolean;
}

/** A tap opens the order list, where the user can share the team's link or restart an ended team. */
const ProductDetailScreenMyTeamDealItem = observer(function ProductDetailScreenMyTeamDealItem({
  screenName,
  teamDeal,
  needsPrivacyProtection,
}: ItemProps) {
  const navigation = useAppNavigation();
  // `membersInfo` supplies the pictures and the name of its first member. A missing picture
  // becomes an empty string, so the list of pictures still has one entry per member. A missing
  // threshold counts as 2.
  const { membersInfo, teamDealThreshold } = teamDeal;
  const endsAt = getGatheringEndTime(teamDeal);
  // Uses the server's clock, so a wrong clock on the device doesn't end a team early or late. The
  // exact end time already counts as ended. The result decides both the label of the button and
  // the `completed` state of the card.
  const hasEnded = serverNow() >= endsAt;
  // Shared by the card and its button, so a tap on either does the same. For `ItemScreen`, the
  // usage is recorded as `MyTeamOrder_ItemScreen`.
  const open = () => {
    UserStore.uploadUserUsage(`MyTeamOrder_${screenName}`);
    navigation.navigate('MyOrderListScreen', { status: 'preparing' });
  };
  return (
    <Touchable accessibilityRole="none" onPress={open}>
      <TeamDealItemBase
        buttonNode={<TeamDealButton onPress={open} text={hasEnded ? '다시도전' : '공유하기'} />}
        completed={hasEnded}
        endedAt={endsAt}
        informationNode={
          <TeamDealUserInformationBase
            memberImageUris={membersInfo.map(({ userImageUri = '' }) => userImageUri)}
            memberName={membersInfo[0]?.userName ?? ''}
            needsPrivacyProtection={needsPrivacyProtection}
          />
        }
        joinedMembers={getMemberCount(teamDeal)}
        teamDealThreshold={teamDealThreshold ?? 2}
      />
    </Touchable>
  );
});

const styles = StyleSheet.create({ rows: { paddingHorizontal: 16, paddingBottom: 12 } });
