import type { Contact } from '../records/Contact';
import type { LinkParams } from '../records/LinkParams';
import { createServiceClient, dataOf, jsonHeader } from '../service';

const { get, withOptionalBody } = createServiceClient('backendUrl');
const { post } = withOptionalBody;
const json = createServiceClient('backendUrl', jsonHeader);

export interface ViralLink {
  link: string;
  message?: string;
  templateId?: string | number;
  shareType?: string;
}

/** The backend's response to a link from an event page: how many screens to close, and which screen to open then. */
export interface ViralAction {
  pop?: boolean;
  popNumber?: number;
  action?: string;
  screenName?: string;
  props?: Record<string, unknown>;
}

export const viralEvents = {
  uploadGiftEventContacts: (contacts: readonly Contact[]) =>
    post('/viralEngines/gift-event/contacts', { contacts }),
  getGiftEventContactInfo: (loadedContactsLength: number) =>
    dataOf(
      get<{ receiverName: string; [member: string]: unknown }[]>(
        '/viralEngines/gift-event/contacts',
        { loadedContactsLength },
      ),
    ),
  showedAndroidGiftEventModal: () => json.post('/viralEngines/gift-event/showedAndroidModal'),
  uploadLuckyBoxEventContacts: (contacts: readonly Contact[]) =>
    post('/viralEngines/lucky-box/contacts', { contacts }),
  createLuckyBoxTeamInfo: () => json.post('/viralEngines/lucky-box/create-lucky-box-team'),

  /** Without a `docId`, the backend expects the text "undefined". */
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
