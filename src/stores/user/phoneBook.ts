import { confirm } from '../../platform/confirm';
import { readContacts } from '../../platform/contacts';
import { createPersisted } from '../../platform/createPersisted';
import { deviceKeys } from '../../platform/deviceKeys';
import type { PermissionResult } from '../../platform/permissions';
import { createStore, unobserved } from '../createStore';
import type { DeviceContact } from './toContacts';
import { userState } from './userState';

/** The services that can receive the phone book, each with its name and purpose. */
const recipients = {
  friends: ['주미보', '초대할 친구를 고르는'],
  luckyBox: ['주미보 행운상자', '선물할 친구를 고르는'],
  grovio: ['그로비오', '함께 농사지을 친구를 찾는'],
  videosAndPuzzles: ['주미보 비디오와 게임즈', '함께 즐길 친구를 찾는'],
  kesho: ['케쇼', '초대할 친구를 고르는'],
  treasureHunt: ['주미보 미니게임', '초대할 친구를 고르는'],
} as const;

export type PhoneBookRecipient = keyof typeof recipients;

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

export async function hasPhoneBookConsent(recipient: PhoneBookRecipient) {
  await read();
  return hasConsent(recipient);
}

/** Asks whether to send the contacts to `recipient`. Persists only a "yes", so that the app can ask again later. */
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
/** A web page may request the contacts several times at once. The user should see only one dialog. */
function requestConsentOnce(recipient: PhoneBookRecipient) {
  const consentRequest =
    consentRequests.get(recipient) ??
    requestConsent(recipient).finally(() => consentRequests.delete(recipient));
  consentRequests.set(recipient, consentRequest);
  return consentRequest;
}

/**
 * "disagreed": the user hasn't agreed to send the contacts. The other values come from the system's permission request.
 */
type Refusal = 'disagreed' | Exclude<PermissionResult, 'granted'>;

/**
 * Returns the contacts if the user agrees to send them to `recipient`. If `canAskUser` is `false`, only an earlier
 * agreement counts.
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
  // Another user may have signed in meanwhile.
  return hasConsent(recipient) ? contacts : 'disagreed';
}
