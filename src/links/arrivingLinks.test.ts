import { deviceKeys } from '../platform/deviceKeys';
import { readStored } from '../platform/storage';
import {
  collectLinks,
  keepLatestLink,
  openLinksWith,
  receiveLink,
  receiveLinkOfInstallation,
  stopOpeningLinks,
} from './arrivingLinks';

const first = 'zumivo://appLink/?screen=TimeDealScreen';
const second = 'zumivo://appLink/?screen=BestDealScreen';

test('the last link that comes before the shop is open waits for it, and later ones open at once', async () => {
  const prepare = jest.fn();
  collectLinks(prepare);
  await receiveLink('zumivo://');
  expect(prepare).not.toHaveBeenCalled();
  await receiveLink(first);
  await receiveLink(second);
  expect(prepare).toHaveBeenCalled();

  const open = jest.fn();
  expect(openLinksWith(open)).toBe(true);
  await receiveLink(first);
  await receiveLinkOfInstallation(second);
  expect(open.mock.calls.map(([link]) => link)).toEqual([second, first]);
  expect(openLinksWith(open)).toBe(false);

  stopOpeningLinks();
  await receiveLink(second);
  expect(open).toHaveBeenCalledTimes(2);
  expect(openLinksWith(open)).toBe(true);
  expect(open).toHaveBeenCalledTimes(3);
});

test('a restart for an update finds the link again that the user has just followed', async () => {
  await receiveLink(second);
  await keepLatestLink();
  expect(await readStored(deviceKeys.dynamicLink)).toBe(second);
});
