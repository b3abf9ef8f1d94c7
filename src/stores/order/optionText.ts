import type { Order } from '../../net/records/Order';

/** For example "색상 : 빨강, 크기 : L". Empty for a product without options. */
export function optionText(
  { itemInfo, selectedOption }: Pick<Order, 'itemInfo' | 'selectedOption'>,
  fallback = '옵션 정보를 확인할 수 없습니다',
): string {
  const { optionNames = [], totalOptions = [] } = itemInfo.optionsInfo ?? {};
  const selectedIndices = selectedOption as Record<number, number | undefined> | undefined;
  return optionNames
    .map((name, group) => {
      const value = totalOptions[group]?.[selectedIndices?.[group] ?? 0];
      return value ? `${name} : ${value.name}` : fallback;
    })
    .join(', ');
}
