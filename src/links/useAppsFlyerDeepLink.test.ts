import { renderHook } from '@testing-library/react-native';
import * as attribution from '../platform/attribution';
import * as arrivingLinks from './pendingLink';
import { useAppsFlyerDeepLink } from './useAppsFlyerDeepLink';

const start = jest.spyOn(attribution, 'startAttribution').mockReturnValue(() => {});
const opened = jest.spyOn(arrivingLinks, 'receiveLink').mockResolvedValue();
const ofInstallation = jest.spyOn(arrivingLinks, 'receiveDeferredLink').mockResolvedValue();

const link = 'zumivo://appLink/?shareType=itemShare';
const first = { is_first_launch: 'true' };
test.each<[string, 0 | 1, attribution.AttributionEvent, [string[], string[]]]>([
  ['receives a link that opens the app', 0, { data: { deep_link_value: link } }, [[link], []]],
  ['prefers the link in the field `link`', 0, { data: { link, af_dp: 'other' } }, [[link], []]],
  [
    'treats a deferred link as the link that led to the installation',
    0,
    { isDeferred: true, data: { af_dp: link } },
    [[], [link]],
  ],
  [
    'ignores a link that was not found',
    0,
    { deepLinkStatus: 'NOT_FOUND', data: { af_dp: link } },
    [[], []],
  ],
  [
    'treats the link of the first launch as the link that led to the installation',
    1,
    { data: { ...first, af_dp: link } },
    [[], [link]],
  ],
  [
    'ignores the link of the installation at a later launch',
    1,
    { data: { is_first_launch: 'false', af_dp: link } },
    [[], []],
  ],
])('%s', (_label, listener, event, links) => {
  renderHook(useAppsFlyerDeepLink);
  start.mock.lastCall![listener](event);
  expect([opened, ofInstallation].map(({ mock }) => mock.calls.flat())).toEqual(links);
});
