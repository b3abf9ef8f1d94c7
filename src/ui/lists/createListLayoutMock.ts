/** Replaces FlashList's `measureLayout` in tests, where no view has a size. The list and its rows get fixed heights. */
export function createListLayoutMock(listHeight: number, rowHeight: number) {
  const box = (height: number) => () => ({ x: 0, y: 0, width: 390, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: box(listHeight),
    measureFirstChildLayout: box(listHeight),
    measureItemLayout: box(rowHeight),
  };
}
