/*
 * Checks that a product counts as a paid one only if both its component name and its ad set id
 * qualify. Each row of the table spoils one of the two and keeps the other valid.
 */
import { checkIsCPMItem } from './checkIsCPMItem';

test('recognizes a product in a paid ad', () => {
  expect(checkIsCPMItem('Grovio_quizAd', 'set-1')).toBe(true);
});

test.each([
  ['the `cpmAdSetId` "nonCPM"', 'Grovio_quizAd', 'nonCPM'],
  ['an empty `cpmAdSetId`', 'Grovio_quizAd', ''],
  ['no `cpmAdSetId`', 'Grovio_quizAd', undefined],
  ['the `initialComponent` of a list without paid ads', 'Grovio_waterBrowsingAd', 'set-1'],
  ['an unknown `initialComponent`', 'my Grovio_quizAd', 'set-1'],
  ['no `initialComponent`', undefined, 'set-1'],
])("a product with %s isn't in a paid ad", (_label, initialComponent, cpmAdSetId) => {
  expect(checkIsCPMItem(initialComponent, cpmAdSetId)).toBe(false);
});
