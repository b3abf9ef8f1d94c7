import { safeDecodeURIComponent } from './safeDecodeURIComponent';

test.each([
  ['%ED%96%87%EC%82%AC%EA%B3%BC', '햇사과'],
  ['할인 50%', '할인 50%'],
])('decodes "%s" to "%s"', (text, expected) => {
  expect(safeDecodeURIComponent(text)).toBe(expected);
});
