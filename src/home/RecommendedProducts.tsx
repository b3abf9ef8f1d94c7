import { FlashList } from '@shopify/flash-list';
import { StyleSheet, Text } from 'react-native';
import { graphql, useFragment, useLazyLoadQuery } from 'react-relay';
import { useMoveToProductCallback } from '../catalog/useMoveToProductCallback';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useScreenAttempt } from '../ui/screenLayout';
import { Touchable } from '../ui/Touchable';
import type { RecommendedProducts_Product$key } from './__generated__/RecommendedProducts_Product.graphql';
import type { RecommendedProductsQuery } from './__generated__/RecommendedProductsQuery.graphql';

const query = graphql`
  query RecommendedProductsQuery {
    legacyCatalog(c1: -1, c2: -1, queryKey: "first") {
      cards(first: 20) {
        edges {
          node {
            id
            product {
              ...RecommendedProducts_Product
            }
          }
        }
      }
    }
  }
`;

export function RecommendedProducts() {
  const data = useLazyLoadQuery<RecommendedProductsQuery>(
    query,
    {},
    { fetchKey: useScreenAttempt() },
  );
  const cards = data.legacyCatalog?.cards?.edges?.flatMap((edge) => edge?.node ?? []) ?? [];
  return (
    <FlashList
      data={cards}
      keyExtractor={(card) => card.id}
      renderItem={({ item }) => (item.product ? <Card productRef={item.product} /> : null)}
    />
  );
}

function Card({ productRef }: { productRef: RecommendedProducts_Product$key }) {
  const navigation = useAppNavigation();
  const product = useFragment(
    graphql`
      fragment RecommendedProducts_Product on Product {
        _id
        title
        ...useMoveToProductCallback_Product
      }
    `,
    productRef,
  );
  const open = useMoveToProductCallback(product, () =>
    navigation.navigate('ProductDetailScreen', {
      itemId: product._id,
      isFrom: 'home',
      enteringComponent: 'home',
    }),
  );
  return (
    <Touchable onPress={open} style={styles.card} testID="product-card">
      <Text>{product.title}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({ card: { padding: 16 } });
