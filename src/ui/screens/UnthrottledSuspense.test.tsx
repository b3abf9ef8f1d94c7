import { act, render, screen } from '@testing-library/react-native';
import { graphql, RelayEnvironmentProvider } from 'react-relay';
import { Environment, Network, RecordSource, Store } from 'relay-runtime';
import { TextAtom } from '../text/TextAtom';
import type { UnthrottledSuspenseTestQuery } from './__generated__/UnthrottledSuspenseTestQuery.graphql';
import { UnthrottledSuspense, useLazyLoadQuery } from './UnthrottledSuspense';

function Name({ id }: { id: string }) {
  const { product } = useLazyLoadQuery<UnthrottledSuspenseTestQuery>(
    graphql`
      query UnthrottledSuspenseTestQuery($id: String!) {
        product(_id: $id) {
          title
        }
      }
    `,
    { id },
  );
  return <TextAtom text={product?.title ?? ''} />;
}

test('a nested section appears together with the content around it', async () => {
  const errorSpy = jest.spyOn(console, 'error');
  const resolvers = new Map<string, () => void>();
  const environment = new Environment({
    network: Network.create(
      (_query, { id }) =>
        new Promise((resolve) => {
          const product = { id, title: `product ${id}` };
          resolvers.set(id, () => resolve({ data: { product } }));
        }),
    ),
    store: new Store(new RecordSource()),
  });
  await render(
    <RelayEnvironmentProvider environment={environment}>
      <UnthrottledSuspense fallback={<TextAtom text="all of it waits" />}>
        <UnthrottledSuspense fallback={<TextAtom text="a part waits" />}>
          <Name id="within" />
        </UnthrottledSuspense>
        <Name id="beside" />
      </UnthrottledSuspense>
    </RelayEnvironmentProvider>,
  );
  await act(async () => resolvers.get('within')?.());
  expect(screen.getByText('all of it waits')).toBeTruthy();
  await act(async () => resolvers.get('beside')?.());
  expect(screen.getByText('product within')).toBeTruthy();
  expect(screen.getByText('product beside')).toBeTruthy();
  expect(screen.queryByText(/waits/)).toBeNull();
  expect(errorSpy).not.toHaveBeenCalled();
});
