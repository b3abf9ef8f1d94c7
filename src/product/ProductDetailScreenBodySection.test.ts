/*
 * Checks which parts of a description end up in its HTML and how a message from the web page
 * changes the height of the box. Both functions are called directly, without rendering; the height
 * also depends on the user and the toggles in `UserStore`, so each case sets these first.
 */
import { UserStore } from '../stores/UserStore';
import { nextDescriptionHeight } from './ProductDetailScreenBodySection';
import { bodyHtml } from './useProductDetailBodyHtml';

/**
 * Keeps the lines that start with an image or a paragraph, so each has to begin on its own line in
 * the generated HTML.
 */
const getBody = (description: Parameters<typeof bodyHtml>[0]) =>
  bodyHtml(description)
    ?.split('\n')
    .filter((line) => /^<(img|p)/.test(line));

test('shows the detail images only if there is no HTML', () => {
  const noticeImageUris = ['notice.png', 'other.png'];
  const detailImageUris = ['one.png', 'two.png"onload="steal()'];
  // The escaped quotes keep the whole address inside `src`, so `onload` doesn't become an
  // attribute.
  const pictures = ['<img src="one.png">', '<img src="two.png&quot;onload=&quot;steal()">'];
  expect(getBody({ detailHTML: '<p>글', detailImageUris, noticeImageUris })).toEqual([
    '<img src="notice.png">',
    '<p>글',
  ]);
  expect(getBody({ detailHTML: '', detailImageUris, noticeImageUris: null })).toEqual(pictures);
  for (const none of [[], null])
    expect(getBody({ detailHTML: '<p>글', detailImageUris: none, noticeImageUris: none })).toEqual([
      '<p>글',
    ]);
  // Notice images alone don't count as a description.
  expect(bodyHtml({ detailHTML: '', detailImageUris: [], noticeImageUris })).toBeUndefined();
});

test.each([
  ['limits a long description to the maximum height', 'b', '5000', 2400],
  ['uses the height that the web page reports', 'b', '600', 600],
  ['keeps the previous height if the web page reports a negative number', 'b', '-1', 700],
  ['keeps the previous height if the web page reports no number', 'b', 'a word', 700],
  ['uses the default height outside of A/B test group B', 'a', '600', 800],
  ['keeps the previous height if there is no A/B test', '', '600', 700],
])('%s', (_label, group, message, height) => {
  UserStore.changeUserInfo({ _id: '665f1c2ab3d4e5f601234567' });
  // The shares put every user into one group: [0, 100] leaves nobody in the first.
  const abRatio = group === 'b' ? [0, 100] : [100];
  UserStore.setToggles(group ? [{ pdpDetailImageExpV4: true, abRatio }] : []);
  expect(nextDescriptionHeight(message, 700)).toBe(height);
});
