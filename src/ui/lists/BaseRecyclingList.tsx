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
import { retryFailedQueries } from '../loading/useSharedRetry';
import { useIsUnloaded } from '../visibility/UnloadWhenBuried';
import { useViewabilityByKey } from '../visibility/useViewabilityByKey';
import { useScrollAnchor } from './useScrollAnchor';

/** Excludes `removeClippedSubviews`, which breaks the list's scroll position on Android. */
export type BaseRecyclingListProps<Item> = Omit<
  FlashListProps<Item>,
  'renderItem' | 'removeClippedSubviews'
> & {
  renderItem?: FlashListProps<Item>['renderItem'];
  ref?: Ref<FlashListRef<Item>>;
};

const renderNothing = () => null;
const noRows: never[] = [];

/** A long list that reuses the cells of its rows. If rows can be selected or changed, use `NonRecyclingList`. */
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
  // Sticky rows are turned on after the first render. At the first render, they would break a list that contains a
  // horizontal list.
  const [isLoaded, setIsLoaded] = useState(false);
  // Without this delay, a list that contains a horizontal list could stay invisible.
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
          // `data` can become `undefined` during a reload, but FlashList needs an array.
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
