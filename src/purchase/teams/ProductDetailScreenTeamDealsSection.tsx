/*
 * Lists a few of a product's teams and lets the user join one of them. The teams come from a Relay
 * fragment, are filtered and sorted during render, and go to one row each, together with callbacks
 * for joining and for the end of the countdown. Joining leads to `purchase.buy`, while an ended
 * countdown edits the product in the local Relay store, which renders the list again without that
 * team.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment, useRelayEnvironment } from 'react-relay';
import { commitLocalUpdate } from 'relay-runtime';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { ExplainTeamOrderBottomModal } from '../../teams/ExplainTeamOrderBottomModal';
import { isTeamMember } from '../../teams/isTeamMember';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { BasicEmptyView } from '../../ui/lists/BasicEmptyView';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { ProductDetailScreenSectionTitle } from '../../ui/screens/ProductDetailScreenSectionTitle';
import { TextAtom } from '../../ui/text/TextAtom';
import { UnloadableView } from '../../ui/visibility/UnloadWhenBuried';
import { usePurchase } from '../entry/usePurchase';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import type { ProductDetailScreenTeamDealsSection_Product$key } from './__generated__/ProductDetailScreenTeamDealsSection_Product.graphql';
import { isPrivacyProtection } from './isPrivacyProtection';
import { ProductDetailTeamDealItem } from './ProductDetailTeamDealItem';

/**
 * Applied after sorting, so a team that must be visible has to be moved to the front first.
 */
const maxShownTeams = 3;

interface Props extends PurchaseSectionProps<ProductDetailScreenTeamDealsSection_Product$key> {
  /**
   * Only decides whether a press on the join button is logged. It doesn't change which teams are
   * shown.
   */
  isFromTenMinDeal: boolean;
}

/** Shows open teams of other users. If there are none, shows completed teams and the user's own teams. */
export const ProductDetailScreenTeamDealsSection = observer(
  function ProductDetailScreenTeamDealsSection({
    productRef,
    isFromTenMinDeal,
    ...sectionProps
  }: Props) {
    // `id` is needed to find the product's record in `remove`, and the members' ids are needed for
    // the membership check in `join`. The fields that only the rows or the purchase hook use stay
    // in their own fragments, which are spread here.
    const product = useFragment(
      graphql`
        fragment ProductDetailScreenTeamDealsSection_Product on Product
        @argumentDefinitions(
          dealType: { type: "String" }
          isCPMItem: { type: "Boolean" }
          useFallback: { type: "Boolean" }
        ) {
          id
          legacyCategory {
            smallCategoryId
            mediumCategoryId
          }
          teamDeals {
            _id
            isCompleted
            creator {
              _id
            }
            membersInfo {
              _id
            }
            ...ProductDetailTeamDealItem_ProductTeamDeal
          }
          ...usePurchase_Product
            @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        }
      `,
      productRef,
    );
    const environment = useRelayEnvironment();
    // `product` can serve as the reference here because the fragment above spreads
    // `usePurchase_Product`.
    const purchase = usePurchase({ ...sectionProps, productRef: product });
    const [isGuideOpen, setIsGuideOpen] = useState(false);
    const [isJoining, runOnce] = useOneAtATime();
    // `isJoining` is a single flag for the whole section, so this id tells which row shows the
    // spinner.
    const [joinedId, setJoinedId] = useState<string>();
    const userId = UserStore.userId;

    // Hooks must stay above this point, because the early return would otherwise change how many
    // of them run. An empty list doesn't return early and leads to the empty view instead.
    const allTeams = product.teamDeals;
    // If the teams couldn't be loaded, the page must not say that there are none.
    if (!allTeams) return null;
    // Gives 1 or 0 so that the sort can subtract. If only `b` is the invited team, 1 - 0 = 1 moves
    // it ahead of `a`. Other pairs give 0 and keep their order, because the sort is stable.
    // Without a `teamDealId` in the params, no team is moved.
    const isInvited = ({ _id }: { _id: string }) => Number(_id === sectionProps.params.teamDealId);
    // The team for which the page was opened comes first, because the page shows only a few teams.
    const openTeams = allTeams
      .filter(({ isCompleted, creator }) => !isCompleted && creator?._id !== userId)
      .sort((a, b) => isInvited(b) - isInvited(a));
    // With five open teams, the first three are shown. With no open team, the first three of
    // `allTeams` are shown in their received order, and the completed ones among them have no join
    // button.
    const shownTeams = (openTeams.length ? openTeams : allTeams).slice(0, maxShownTeams);

    const join = (team: (typeof allTeams)[number]) => {
      const { _id } = team;
      // The filter above removes only teams that the user created. A team that the user joined as
      // a member still has a join button, so membership is checked here.
      if (isTeamMember(team))
        alert('팀구매 실패', '이미 참여한 팀에는 다시 참여할 수 없어요.', [
          { text: '확인', style: 'cancel' },
        ]);
      else {
        // Nothing waits for this call, so logging doesn't delay the purchase.
        if (isFromTenMinDeal)
          BackendApis.recordEventLog('TeamOrderComponent', 'User clicked joinTeamDealButton');
        // The id is set before the purchase starts, so the spinner appears on the pressed row and
        // not on the one joined before. The result of `buy` is returned so that `runOnce` receives
        // it.
        runOnce(() => {
          setJoinedId(_id);
          return purchase.buy('listedTeam', _id);
        });
      }
    };
    // Sends no request and only shortens the product's list in the local store. If more than three
    // teams are open, the fourth one moves up into the free place.
    const remove = (teamDealId: string) =>
      commitLocalUpdate(environment, (store) => {
        const record = store.get(product.id);
        // The field name is given without arguments, as in the fragment, so both refer to the same
        // stored list. If the product or its list isn't in the store, `remainingTeams` is
        // undefined and nothing is written.
        const remainingTeams = record
          ?.getLinkedRecords('teamDeals')
          ?.filter((team) => team?.getValue('_id') !== teamDealId);
        if (remainingTeams) record?.setLinkedRecords(remainingTeams, 'teamDeals');
      });

    return (
      <UnloadableView>
        <ProductDetailScreenSectionTitle
          appendRight={
            <Touchable hitSlop={12} onPress={() => setIsGuideOpen(true)} style={styles.guide}>
              <TextAtom color={ColorPalette.gray60} text="팀구매 안내" />
              <ImageManager size={14} source="Information" />
            </Touchable>
          }
          title={`열린 팀구매 참여하기 (${purchase.teamDealThreshold}인팀)`}
        />
        {shownTeams.length ? (
          <View style={styles.rows}>
            {shownTeams.map((team) => (
              <ProductDetailTeamDealItem
                isJoining={isJoining && joinedId === team._id}
                key={team._id}
                needsPrivacyProtection={isPrivacyProtection(product.legacyCategory)}
                onPressTeamDeal={() => join(team)}
                onTimerEnd={() => remove(team._id)}
                teamDealRef={team}
              />
            ))}
          </View>
        ) : (
          <BasicEmptyView height={80} text="아직 모집 중인 팀이 없어요." />
        )}
        <ExplainTeamOrderBottomModal
          modalVisible={isGuideOpen}
          setModalVisible={() => setIsGuideOpen(false)}
        />
      </UnloadableView>
    );
  },
);

const styles = StyleSheet.create({
  guide: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  rows: { paddingHorizontal: 16, paddingBottom: 12 },
});
