import { parseKakaoConsents } from './parseKakaoConsents';

const push = 'zumivo_push_notification_220712';
const privacy = 'zumivo_marketing_privacy_220718';
const marketing = 'zumivo_marketing_220712';
const night = 'zumivo_marketing_after_9pm_220712';

test.each([
  ['nothing', [], [false, false, false]],
  ['push messages', [push], [true, false, false]],
  ['marketing without its privacy terms', [push, marketing, night], [true, false, false]],
  ['marketing without push messages', [privacy, marketing, night], [false, false, false]],
  ['marketing by day', [push, privacy, marketing], [true, true, false]],
  ['everything', [push, privacy, marketing, night], [true, true, true]],
])(
  'parses the consents of a user who has agreed to %s',
  (_label, tags, [wantsPush, wantsMarketing, wantsNight]) => {
    expect(parseKakaoConsents(tags)).toEqual({
      push: wantsPush,
      marketing: wantsMarketing,
      night: wantsNight,
    });
  },
);
