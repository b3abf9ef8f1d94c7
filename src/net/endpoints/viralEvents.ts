import type { Contact } from '../records/Contact';
import type { LinkParams } from '../records/LinkParams';
import { dataOf, jsonHeader, service } from '../service';

const { get, post, put } = service('backendUrl');
const json = service('backendUrl', jsonHeader);

export interface ViralLink {
  link: string;
  message?: string;
  templateId?: string | number;
  shareType?: string;
}

/** What a link to a hosted page does in the application. */
export interface ViralAction {
  pop?: boolean;
  popNumber?: number;
  action?: string;
  screenName?: string;
  props?: Record<string, unknown>;
}

/** Events that live on being passed on: challenges, guessing games, gifts and lucky boxes. */
export const viralEvents = {
  getChallengeItems: () => get('/viralEngines/challengeItems'),
  getChallengeItemInfo: (challengeItemId: string) =>
    dataOf(get('/viralEngines/challenge-item', { challengeItemId })),
  getIsLotteryWin: (challengeItemId: string, level: number) =>
    json.get('/viralEngines/challenge-item/lottery-win', { challengeItemId, level }),
  getChallengeJoinNum: () => get('/viralEngines/challenge-join-number'),
  // The backend wants this value without a name.
  getChallengeDailyJoinCount: (value: string | number) =>
    get('/viralEngines/challengeTeam/guest-join-count', { '': value }),
  getIsChallengeNewUser: (phoneNumber: string) =>
    get('/viralEngines/challengeTeam/guest-join-history', { phoneNumber }),
  getChallengeHostJoinList: (hostUserId: string) =>
    get('/viralEngines/challengeTeam/host-join-history', { hostUserId }),
  setLotteryReward: (challengeTeamId: string, userDiscountPrice: number) =>
    post('/viralEngines/challengeTeam/lottery', { challengeTeamId, userDiscountPrice }),
  setChallengeTeamShareMasterLink: (challengeTeamId: string, masterShareLink: string) =>
    post('/viralEngines/challengeTeam/master-links', { challengeTeamId, masterShareLink }),
  getChallengeTeamShareMasterLink: (challengeTeamId: string) =>
    get('/viralEngines/challengeTeam/master-links', { challengeTeamId }),
  getOngoingChallengeInfo: () => get('/viralEngines/ongoingChallengeInfo'),
  getTotalJoinedNumber: () => json.get('/viralEngines/total-joined-number'),

  getPredictMainNumber: () => json.get('/viralEngines/get-predict-main-number'),
  getPredictHourNumber: () => json.get('/viralEngines/get-predict-hour-number'),
  getOtherPredictMainNumber: () => json.get('/viralEngines/get-other-user-numbers'),
  getPublicTotalNumber: () => json.get('/viralEngines/get-public-total-numbers'),
  postPredictMainNumber: (number: number) => post('/viralEngines/predict-main-number', { number }),
  postPredictHourNumber: (number: number) => post('/viralEngines/predict-hour-number', { number }),

  uploadGiftEventContacts: (contacts: readonly Contact[]) =>
    post('/viralEngines/gift-event/contacts', { contacts }),
  getGiftEventContactInfo: (loadedContactsLength: number) =>
    dataOf(
      get<{ receiverName: string; [member: string]: unknown }[]>(
        '/viralEngines/gift-event/contacts',
        { loadedContactsLength },
      ),
    ),
  getGiftEventMaxNum: () => json.get('/viralEngines/gift-event/received-max-num'),
  loadGiftEventReceivedNum: () => json.get('/viralEngines/gift-event/received-num-count'),
  updateGiftSentInfo: (giftEventId: string, giftItemId: string, giftEventLink: string) =>
    put('/viralEngines/gift-event/sent-status', { giftEventId, giftItemId, giftEventLink }),
  showedAndroidGiftEventModal: () => json.post('/viralEngines/gift-event/showedAndroidModal'),
  uploadLuckyBoxEventContacts: (contacts: readonly Contact[]) =>
    post('/viralEngines/lucky-box/contacts', { contacts }),
  createLuckyBoxTeamInfo: () => json.post('/viralEngines/lucky-box/create-lucky-box-team'),

  getRewardHistory: (userPhoneNumber: string) =>
    json.get('/viralEngines/money/reward-history', { userPhoneNumber }),
  getWithdrawalHistory: (eventType: string) =>
    json.get('/viralEngines/money/withdrawal-history', { eventType }),
  getBanksInfo: () => dataOf(get('/viralEngines/send-money/banks')),

  /** Without a document the word "undefined" stands in the address. */
  getViralDynamicLink: (
    code: string,
    type: 'kakao' | 'copyLink' | 'moreView',
    docId = 'undefined',
  ) => json.get<ViralLink>('/viralEngines/dynamiclink', { code, type, docId }),
  getViralUserAction: (linkParams: LinkParams) =>
    get<ViralAction>(
      '/viralEngines/event-page-mapping',
      new URLSearchParams(linkParams as Record<string, string>),
    ),
  setSuccessWateringRewardReceived: () =>
    json.put('/viralEngines/grovio/set-success-watering-reward-received'),
  setIsReceivedMark: () =>
    json.put('/viralEngines/zero-won-store/set-zero-won-store-is-received-mark'),
};
