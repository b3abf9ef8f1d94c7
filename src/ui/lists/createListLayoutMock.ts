/**
 * Stands in for FlashList's `measureLayout` in a test, where nothing has a size: a list is so high, and so is each row.
 */
export function createListLayoutMock(listHeight: number, rowHeight: number) {
  const box = (height: number) => () => ({ x: 0, y: 0, width: 390, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: box(listHeight),
    measureFirstChildLayout: box(listHeight),
    measureItemLayout: box(rowHeight),
  };
}
