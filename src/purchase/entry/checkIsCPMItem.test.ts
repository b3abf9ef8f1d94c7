import { checkIsCPMItem } from './checkIsCPMItem';

test.each([
  ['Grovio_quizAd', 'set-1', true],
  ['Grovio_quizAd', 'nonCPM', false],
  ['Grovio_quizAd', '', false],
  ['Grovio_quizAd', undefined, false],
  ['Grovio_waterBrowsingAd', 'set-1', false],
  ['my Grovio_quizAd', 'set-1', false],
  [undefined, 'set-1', false],
])(
  'for a visit from %s with the `cpmAdSetId` %s, `checkIsCPMItem` returns %s',
  (initialComponent, cpmAdSetId, isPaid) => {
    expect(checkIsCPMItem(initialComponent, cpmAdSetId)).toBe(isPaid);
  },
);
