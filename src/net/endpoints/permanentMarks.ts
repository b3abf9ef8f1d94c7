/*
 * Wraps calls to the main backend that mainly record what the user has seen, opened or finished,
 * plus a few that read such state back. Two clients share the backend: the plain one and `json`,
 * which adds the JSON header and also serves the writes that carry no data. No method sends a user
 * id. Each returns the client's promise untouched, so callers must look at the response
 * themselves.
 */
import { createServiceClient, jsonHeader, type ServiceResponse } from '../service';

const { get, post, put } = createServiceClient('backendUrl');
const json = createServiceClient('backendUrl', jsonHeader);

interface FirstImpression
  extends ServiceResponse<{ visible?: boolean; type?: string; [member: string]: unknown }> {
  /**
   * Sits beside `data` in the response, not inside it. That is why the request below passes this
   * whole type as the second type argument and `never` as the first.
   */
  noModalToday?: boolean;
}

/** Requests for the user's flags, onboarding quests and the image of the day. */
export const permanentMarks = {
  setPermanentMarks: (permanentMarks: unknown, permanentMarkType: string) =>
    post('/users/log-permanent-marks', { permanentMarks, permanentMarkType }),
  addPermanentMarks: ({ permanentMarkType }: { permanentMarkType: string }) =>
    put('/users/add-permanent-marks', { permanentMarkType }),
  setPermanentMarksForReviewNudgeModal: (orderId: string) =>
    post('/users/review/review-nudge-modal/log-permanentmark', { orderId }),
  setReviewExperiencePermanentMarks: () => json.put('/users/review-experience-mark'),

  setOnboardingRBSheetOpened: () => json.put('/users/onboarding-rbsheet-opened'),
  setOnboardingQuestDone: () => json.put('/users/onboarding-quest-done'),
  // Keep the idempotent form of `post` here: the call grants a reward, so a repeated request
  // matters more than with the marks above.
  giveOnboardingQuestReward: () =>
    json.post.idempotent<{ shorts: number; checkIn: number; grovio: number }>(
      '/users/zumivo-onboarding-reward',
    ),
  checkGrovioNewUser: () => get<boolean>('/users/check-grovio-user'),
  // The payload has a `data` list of its own, so the history is at `response.data.data`, and the
  // inner list may be missing.
  getSpecificShortsQuestHitory: (type: string) =>
    json.get<{ data?: object[] }>('/users/specific-shorts-quest-history', { type }),
  getUsersFirstImpressionModal: (isSignUp: boolean, codePushVersion: string) =>
    json.get<never, FirstImpression>('/users/first-impression-modal', {
      isSignUp,
      codePushVersion,
    }),
  setUsersFirstImpressionModalFeedback: (modalType: string, feedback: 'close' | 'pressImage') =>
    put('/users/first-impression-modal-user-feedback', { modalType, feedback }),

  setUserQuickLinkOn: (bool: boolean, type: string) => put('/users/quickLinkOn', { bool, type }),
  setUserTreasureHuntOn: (bool: boolean) => put('/users/treasureHuntOn', { bool }),
  recordUserPurchaseToastSetting: (purchaseToastSetting: boolean) =>
    post('/users/purchase-toast-settings-extended', { purchaseToastSetting }),
  recordShowMarketingResult: (showMarketingResult: boolean) =>
    post('/users/show-marketing-result', { showMarketingResult }),
};
