/*
 * Loads up to 20 open teams, puts them in a random but stable order, filters them and shows them
 * as a horizontal list. Cached teams appear at once while a request refreshes them. Relay's store
 * is the single source of the rows: an ended countdown removes the team there, and the rows follow
 * from the changed data. The user's id comes from `UserStore`, so a login or logout filters the
 * rows again.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentProps, useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useRelayEnvironment } from 'react-relay';
import { commitLocalUpdate } from 'relay-runtime';
import { ProductImpression } from '../../catalog/ProductImpression';
import { TypedHorizontalItemListV3 } from '../../catalog/TypedHorizontalItemListV3';
import { useProductImpression } from '../../catalog/useProductImpression';
import { useTypedHorizontalItemListV3 } from '../../catalog/useTypedHorizontalItemListV3';
import { useScreenBrowsingRewardHandler } from '../../missions/ScreenBrowsingRewardProvider';
import { UserStore } from '../../stores/UserStore';
import { Skeleton } from '../../ui/lists/Skeleton';
import { useRelayQuery } from '../../ui/loading/useRelayQuery';
import { ProductDetailScreenSectionTitle } from '../../ui/screens/ProductDetailScreenSectionTitle';
import { useFetchKey } from '../../ui/screens/SectionBoundary';
import { useIntersectionObserverContext } from '../../ui/visibility/IntersectionObserverContext';
import type { ProductDetailScreenOpenTeamDealSectionListQuery } from './__generated__/ProductDetailScreenOpenTeamDealSectionListQuery.graphql';
import {
  ProductDetailScreenOpenTeamDealSectionListItem,
  ProductDetailScreenOpenTeamDealSectionListItemLayout,
} from './ProductDetailScreenOpenTeamDealSectionListItem';
import { shuffleList } from './shuffleList';

const isFrom = 'Itemscreen_progressingTeamdeal';
/**
 * Must match the arguments of `teamDeals` in the query. Relay stores a field under a key that
 * includes its arguments, so with another number `remove` would find no record and do nothing.
 */
const filters = { first: 20 };

/**
 * Shared by the loaded list and its skeleton, so the title and the spacing don't move when the
 * data arrives. The props are spread last and can replace the defaults above them.
 */
function ProductDetailScreenOpenTeamDealSectionListLayout<Row>(
  props: ComponentProps<typeof TypedHorizontalItemListV3<Row>>,
) {
  return (
    <View>
      <ProductDetailScreenSectionTitle title="성공 임박 팀구매" />
      <TypedHorizontalItemListV3<Row>
        contentContainerStyle={styles.cards}
        ItemSeparatorComponent={Gap}
        {...props}
      />
    </View>
  );
}

const ProductDetailScreenOpenTeamDealSectionListItemSkeleton = () => (
  <ProductDetailScreenOpenTeamDealSectionListItemLayout
    discountPriceNode={<Skeleton height={20} width={80} />}
    imageNode={<Skeleton aspectRatio={1} width="100%" />}
    membersNode={<Skeleton height={20} width={74} />}
    originalPriceNode={<Skeleton height={17} width={60} />}
    titleNode={<Skeleton height={16} width="100%" />}
  />
);

/**
 * The numbers serve just as four placeholder rows; the cards don't use them.
 */
const ProductDetailScreenOpenTeamDealSectionListSkeleton = () => (
  <ProductDetailScreenOpenTeamDealSectionListLayout
    data={[0, 1, 2, 3]}
    renderItem={() => <ProductDetailScreenOpenTeamDealSectionListItemSkeleton />}
  />
);

/** Shuffles the teams once. After a refetch, known teams keep their positions. */
function useStableShuffle() {
  // Maps the id of a team to its position. The map is created once per mount and changed in place,
  // without a new render, because the sort that needs it follows in the same call. A new visit
  // that mounts the list again gets a new order.
  const [positions] = useState(() => new Map<string | undefined, number>());
  return useCallback(
    <Edge extends { readonly node?: { readonly _id: string } | null } | null>(
      edges: readonly Edge[],
    ) => {
      const getPosition = (edge: Edge) => positions.get(edge?.node?._id) ?? 0;
      // Known teams are skipped, and new ones go to the end in shuffled order. If a, b and c are
      // first shuffled to c, a, b, they get the positions 0, 1 and 2. When a refetch then returns
      // b, d, c, the new d gets 3, and the result is c, b, d.
      for (const edge of shuffleList(edges))
        if (!positions.has(edge?.node?._id)) positions.set(edge?.node?._id, positions.size);
      // Sorts a copy, because `sort` changes its array and the edges belong to Relay, which treats
      // them as read-only.
      return [...edges].sort((a, b) => getPosition(a) - getPosition(b));
    },
    [positions],
  );
}

interface Props {
  /** Whether the section is visible. Products in a hidden section don't count as seen. */
  inView: boolean;
  initialComponent?: string;
}

/** Lists open teams in random order. */
export const ProductDetailScreenOpenTeamDealSectionList = observer(
  function ProductDetailScreenOpenTeamDealSectionList({ inView, initialComponent }: Props) {
    const { data, hasFailed } = useRelayQuery<ProductDetailScreenOpenTeamDealSectionListQuery>(
      graphql`
        query ProductDetailScreenOpenTeamDealSectionListQuery {
          teamDeals(first: 20) {
            edges {
              node {
                _id
                isCompleted
                deletedAt
                creator {
                  _id
                }
                product {
                  _id
                  title
                  ...ProductDetailScreenOpenTeamDealSectionListItem_Product
                  ...useProductImpression_Product @arguments(useFallback: true)
                }
                ...ProductDetailScreenOpenTeamDealSectionListItem_ProductTeamDeal
              }
            }
          }
        }
      `,
      {},
      // Refetches the teams on each visit, because teams fill up quickly.
      { fetchKey: useFetchKey(), fetchPolicy: 'store-and-network' },
    );
    const environment = useRelayEnvironment();
    // Reading the id while rendering makes the component observe it.
    const userId = UserStore.userId;
    const edges = data?.teamDeals?.edges;
    // The rows are filtered after the shuffle, so a team that is left out still holds its position
    // and the others don't move. Left out are teams without a product, completed or deleted teams,
    // and the user's own.
    const shuffle = useStableShuffle();
    // biome-ignore lint/correctness/useExhaustiveDependencies: `userId` comes from a store, and can change
    const rows = useMemo(
      () =>
        shuffle(edges ?? []).flatMap(({ node: teamDeal }) =>
          teamDeal?.product &&
          !teamDeal.isCompleted &&
          !teamDeal.deletedAt &&
          teamDeal.creator?._id !== userId
            ? {
                node: { _id: teamDeal.product._id, title: teamDeal.product.title },
                teamDeal,
                product: teamDeal.product,
              }
            : [],
        ),
      [edges, userId, shuffle],
    );
    const { onProductImpression } = useProductImpression({
      isFrom,
      initialComponent,
    });
    const list = useTypedHorizontalItemListV3({
      data: rows,
      context: { isFrom, isViewable: inView },
    });
    const reward = useScreenBrowsingRewardHandler();
    // Hides the imported `observer` of MobX inside this component. The context can be missing,
    // which is why it is called with `?.` below.
    const observer = useIntersectionObserverContext();
    // Called with the id of a team when its countdown ends. The change is local and sends no
    // request; Relay then passes the shorter list of edges to this component, and the card
    // disappears.
    const remove = (teamDealId: string) =>
      commitLocalUpdate(environment, (store) => {
        const record = store.getRoot().getLinkedRecord('teamDeals', filters);
        // Without a cached record or edges this is undefined, and nothing is written. An empty
        // edge has no id that could match, so it stays in the list and is dropped later, when the
        // rows are built.
        const remainingEdges = record
          ?.getLinkedRecords('edges')
          ?.filter((edge) => edge?.getLinkedRecord('node')?.getValue('_id') !== teamDealId);
        if (remainingEdges) record?.setLinkedRecords(remainingEdges, 'edges');
      });
    // The skeleton appears just when nothing is cached and the request is still running. After a
    // failure without data, the rows are empty and the next line hides the whole section.
    if (!data && !hasFailed) return <ProductDetailScreenOpenTeamDealSectionListSkeleton />;
    if (!rows.length) return null;
    return (
      <ProductDetailScreenOpenTeamDealSectionListLayout
        {...list}
        // Not the product's id, because a product can have several teams.
        keyExtractor={({ teamDeal }) => teamDeal._id}
        onScroll={(event) => {
          // The reward handler gets each scroll event of this list. The broadcast is needed as
          // well, because a horizontal scroll moves the cards while the page itself stands still,
          // so visibility has to be checked again.
          reward.onScroll(event);
          observer?.broadcast();
        }}
        renderItem={({ item: { product, teamDeal }, index }) => (
          <ProductImpression
            data={{ index, product, type: 'teamDeal_horizontal' }}
            onImpression={onProductImpression}
          >
            <ProductDetailScreenOpenTeamDealSectionListItem
              initialComponent={initialComponent}
              isFrom={isFrom}
              onTeamDealEnd={remove}
              productRef={product}
              productTeamDealRef={teamDeal}
            />
          </ProductImpression>
        )}
      />
    );
  },
);

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  cards: { paddingHorizontal: 16, paddingBottom: 16 },
  gap: { width: 10 },
});
