import { confirm } from '../../platform/confirm';
import { readContacts } from '../../platform/contacts';
import { createPersisted } from '../../platform/createPersisted';
import { deviceKeys } from '../../platform/deviceKeys';
import type { PermissionResult } from '../../platform/permissions';
import { createStore, unobserved } from '../createStore';
import type { DeviceContact } from './toContacts';
import { userState } from './userState';

/** Whoever may get the phone book: how buyers know them, and what they need it for. */
const recipients = {
  friends: ['주미보', '초대할 친구를 고르는'],
  luckyBox: ['주미보 행운상자', '선물할 친구를 고르는'],
  grovio: ['그로비오', '함께 농사지을 친구를 찾는'],
  // What the puzzles upload goes to the videos' service.
  videosAndPuzzles: ['주미보 비디오와 게임즈', '함께 즐길 친구를 찾는'],
  kesho: ['케쇼', '초대할 친구를 고르는'],
  treasureHunt: ['주미보 미니게임', '초대할 친구를 고르는'],
} as const;

export type PhoneBookRecipient = keyof typeof recipients;

/** By the id of the user. */
const phoneBookConsents = createStore({
  agreed: unobserved<Record<string, PhoneBookRecipient[]>>({}),
});
const { read, write } = createPersisted<typeof phoneBookConsents.agreed>(
  deviceKeys.phoneBookConsents,
  (persisted) => phoneBookConsents.setAgreed({ ...persisted, ...phoneBookConsents.agreed }),
  () => phoneBookConsents.agreed,
);

const hasConsent = (recipient: PhoneBookRecipient) =>
  phoneBookConsents.agreed[userState.userInfo._id]?.includes(recipient) ?? false;

/** Without asking. */
export async function hasPhoneBookConsent(recipient: PhoneBookRecipient) {
  await read();
  return hasConsent(recipient);
}

/** Only a yes is kept. Whoever has said no reads the question again when they next press for it, and never before. */
async function requestConsent(recipient: PhoneBookRecipient) {
  const userId = userState.userInfo._id;
  const [name, purpose] = recipients[recipient];
  const isAllowed = await confirm(
    `연락처를 ${name}에 보낼까요?`,
    `모든 연락처의 이름과 전화번호를 보내요.\n${purpose} 데 쓰여요.\n\n보내지 않아도 쇼핑은 그대로 하실 수 있어요.`,
    ['보내지 않기', '동의하고 보내기'],
  );
  if (!isAllowed) return;
  phoneBookConsents.setAgreed({
    ...phoneBookConsents.agreed,
    [userId]: [...(phoneBookConsents.agreed[userId] ?? []), recipient],
  });
  await write();
}

const consentRequests = new Map<PhoneBookRecipient, Promise<void>>();
/** Pages may want it several times before the user has answered. */
function requestConsentOnce(recipient: PhoneBookRecipient) {
  const consentRequest =
    consentRequests.get(recipient) ??
    requestConsent(recipient).finally(() => consentRequests.delete(recipient));
  consentRequests.set(recipient, consentRequest);
  return consentRequest;
}

/** "disagreed" is the user's word to us. The others are the system's. */
type Refusal = 'disagreed' | Exclude<PermissionResult, 'granted'>;

/**
 * Gives the phone book for one recipient, or why there is none. That the system lets us read it says nothing about sending
 * it: the user is asked for that first, once for each reader, unless nobody has pressed anything. `requestPermission` is the
 * way to the permission.
 */
export async function requestPhoneBook(
  recipient: PhoneBookRecipient,
  requestPermission: () => Promise<PermissionResult>,
  canAskUser = true,
): Promise<DeviceContact[] | Refusal> {
  if (!(await hasPhoneBookConsent(recipient)) && canAskUser) await requestConsentOnce(recipient);
  if (!hasConsent(recipient)) return 'disagreed';
  const permission = await requestPermission();
  if (permission !== 'granted') return permission;
  const contacts = await readContacts();
  // Somebody else may have signed in meanwhile.
  return hasConsent(recipient) ? contacts : 'disagreed';
}
