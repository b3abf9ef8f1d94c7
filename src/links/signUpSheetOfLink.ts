import type { LinkParams } from '../net/records/LinkParams';

const byShareType: [part: string, type: string][] = [
  ['Watermelon_', 'NonSignUpUserCoupon'],
  ['Frundle_', 'NonSignUpUserCoupon'],
  ['Pordix_', 'NonSignUpUserCoupon'],
  ['Wempa_', 'NonSignUpUserCoupon'],
  ['TreasureHunt_', 'NonSignUpUserTreasureHunt'],
  ['Jolvy_', 'NonSignUpUserJolvy'],
];
const byContent: Record<string, string> = {
  grovio: 'NonSignUpUserGrovioV2',
  dailyCheckIn: 'NonSignUpUserCheckin',
  shorts: 'NonSignUpUserShorts',
  kesho: 'NonSignUpUserKesho',
};
const byScreen: Record<string, string> = {
  LokriScreen: 'NonSignUpLokri',
  hotIssue: 'NonSignUpLokri',
  NubeloScreen: 'NonSignUpNubelo',
};
const find = (table: Record<string, string>, name: unknown) =>
  Object.entries(table).find(([key]) => key === name)?.[1];

/** The sign-up sheet that a guest gets who comes by this link; nothing for a link to what guests may see. */
export function signUpSheetOfLink({ shareType, content, screen }: LinkParams): string | undefined {
  const shared = byShareType.find(([part]) => String(shareType ?? '').includes(part));
  if (shared) return shared[1];
  return shareType === 'customerJourney' ? find(byContent, content) : find(byScreen, screen);
}
