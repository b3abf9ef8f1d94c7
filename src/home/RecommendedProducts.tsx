import { FlashList } from '@shopify/flash-list';
import { StyleSheet, Text, View } from 'react-native';
import { graphql, useLazyLoadQuery } from 'react-relay';
import { useScreenAttempt } from '../ui/screenLayout';
import type { RecommendedProductsQuery } from './__generated__/RecommendedProductsQuery.graphql';

const query = graphql`
  query RecommendedProductsQuery {
    legacyCatalog(c1: -1, c2: -1, queryKey: "first") {
      cards(first: 20) {
        edges {
          node {
            id
            product {
              title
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
      renderItem={({ item }) => (
        <View style={styles.card} testID="product-card">
          <Text>{item.product?.title}</Text>
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({ card: { padding: 16 } });
