import { withPrivacyText } from './withPrivacyText';

test.each([
  ['김민준', '김민*'],
  ['김준', '김*'],
  ['김', '*'],
  ['가나다라마', '가나다**'],
  ['', ''],
  [undefined, ''],
])('masks "%s" as "%s"', (name, masked) => {
  expect(withPrivacyText(name)).toBe(masked);
});
