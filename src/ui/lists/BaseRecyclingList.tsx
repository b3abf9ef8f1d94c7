import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import {
  type Ref,
  useCallback,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { View } from 'react-native';
import { useDragEvents } from '../../platform/dragEvents';
import { PullToRefresh } from '../../platform/PullToRefresh';
import { useIsUnloaded } from '../UnloadWhenBuried';
import { retryFailedQueries } from '../useSharedRetry';
import { useScrollAnchor } from './useScrollAnchor';
import { useViewabilityByKey } from './useViewabilityByKey';

/** Without `removeClippedSubviews`: Android would lose what keeps the list's place, and open it scrolled down. */
export type BaseRecyclingListProps<Item> = Omit<
  FlashListProps<Item>,
  'renderItem' | 'removeClippedSubviews'
> & {
  renderItem?: FlashListProps<Item>['renderItem'];
  ref?: Ref<FlashListRef<Item>>;
};

const renderNothing = () => null;
const noRows: never[] = [];

/** The list under every long list: it draws only what is in sight, and uses its cells again. */
export function BaseRecyclingList<Item>({
  data,
  renderItem = renderNothing,
  stickyHeaderIndices,
  onLoad,
  onRefresh,
  refreshing,
  onScroll,
  onScrollBeginDrag,
  onScrollEndDrag,
  ref,
  ...listProps
}: BaseRecyclingListProps<Item>) {
  const viewabilityConfigCallbackPairs = useViewabilityByKey({ data, ...listProps });
  // A sticky row that is there at the first drawing breaks a list with a sideways list in it.
  const [isLoaded, setIsLoaded] = useState(false);
  // While it is drawn, a list inside another one has that one wait for it. React may give up a drawing half-way, and
  // nobody would call off the waiting: the rows of the outer list would stay invisible. Drawn from here it is not given up.
  const [isReady, setIsReady] = useState(!listProps.horizontal);
  useLayoutEffect(() => setIsReady(true), []);
  const list = useRef<FlashListRef<Item>>(null);
  useImperativeHandle(ref, () => list.current!);
  const scrollAnchor = useScrollAnchor(list, { data, ...listProps });
  const dragEvents = useDragEvents({
    onScroll(event) {
      scrollAnchor.onScroll(event);
      onScroll?.(event);
    },
    onScrollBeginDrag,
    onScrollEndDrag,
  });
  const isUnloaded = useIsUnloaded();
  const renderSpacer = useCallback<NonNullable<typeof renderItem>>(({ index }) => {
    const { width, height } = list.current?.getLayout(index) ?? {};
    return <View style={{ width, height }} />;
  }, []);
  if (!isReady) return null;
  const refresh = () => {
    onRefresh?.();
    retryFailedQueries();
  };
  return (
    <PullToRefresh onRefresh={onRefresh && refresh} refreshing={refreshing ?? false}>
      {(refreshControl) => (
        <FlashList
          showsHorizontalScrollIndicator={false}
          showsVerticalScrollIndicator={false}
          {...listProps}
          {...scrollAnchor}
          {...dragEvents}
          // When its rows go, it still looks for those that were in sight.
          data={data ?? noRows}
          refreshControl={refreshControl}
          renderItem={isUnloaded ? renderSpacer : renderItem}
          {...(isUnloaded && { ItemSeparatorComponent: undefined })}
          stickyHeaderIndices={isLoaded ? stickyHeaderIndices : undefined}
          onLoad={(info) => {
            setIsLoaded(true);
            onLoad?.(info);
          }}
          viewabilityConfigCallbackPairs={viewabilityConfigCallbackPairs}
        />
      )}
    </PullToRefresh>
  );
}
