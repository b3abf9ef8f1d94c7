import { Suspense } from 'react';
import { Text } from 'react-native';
import { RecommendedProducts } from '../home/RecommendedProducts';
import { RelayProvider } from '../net/RelayProvider';

export function App() {
  return (
    <RelayProvider>
      <Suspense fallback={<Text>불러오는 중</Text>}>
        <RecommendedProducts />
      </Suspense>
    </RelayProvider>
  );
}
