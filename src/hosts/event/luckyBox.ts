import { BackendApis } from '../../net/BackendApis';
import { isSuccess } from '../../net/unwrap';
import { alert } from '../../platform/dialogs';
import { openAppSettings, openOutside } from '../../platform/links';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import { pause } from '../../platform/pause';
import { UserStore } from '../../stores/UserStore';
import { requestPhoneBook } from '../../stores/user/phoneBook';
import { remoteAreaNote } from '../../text/freeShippingTag';

interface LuckyBox {
  docId: string;
  receiverName: string;
  receiverPhoneNumber: string;
  selectedItemList: { tier: number; itemTitle: string }[];
}

/** The text message that offers a gift (행운상자) to a friend. */
const invitation = (
  { receiverName, selectedItemList }: LuckyBox,
  link: string,
  isFirst: boolean,
) => {
  // The five best gifts, the best one last.
  const gifts = [...selectedItemList]
    .sort((a, b) => b.tier - a.tier)
    .slice(0, 5)
    .reverse();
  return [
    `${UserStore.userInfo.userName}님이 따뜻한 마음을 담아 ${receiverName}님께 행운상자 선물을 보냈어요.`,
    '',
    isFirst
      ? '행운 상자에는 아래의 선물들이 담겨 있어요.'
      : '행운 상자에는 아래 선물들이 들어 있어요.',
    `이 중 하나를 ${isFirst ? '선물을 ' : ''}100퍼센트 확률로 받으실 수 있어요!`,
    '',
    '[행운상자 선물 리스트]',
    ...gifts.map(({ itemTitle }) => `- ${itemTitle}`),
    '',
    '아래 링크를 통해 받아주세요.',
    link,
    '',
    '-------',
    '',
    `주미보는 모든 상품이 무료배송${remoteAreaNote}인 온라인 쇼핑몰이에요.`,
    '',
    '해당 상품은 주미보의 선물 이벤트를 통해 발송되었으며, 메세지를 받은 휴대폰 번호로만 받을 수 있어요.',
  ].join('\n');
};

/** Opens the messages app with an invitation for the friend who gets the gift. */
export async function sendLuckyBox(box: LuckyBox): Promise<void> {
  const showFailure = () => alert('', '선물을 보내지 못했어요. 잠시 후 다시 시도해주세요.');
  const send = async (isFirst: boolean) => {
    const response = await BackendApis.getViralDynamicLink('luckyBoxEvent', 'copyLink', box.docId);
    if (response?.status !== 200 || !response.data) return showFailure();
    const text = encodeURIComponent(invitation(box, response.data.link, isFirst));
    await openOutside(`sms:${box.receiverPhoneNumber}?body=${text}`).catch(showFailure);
  };
  const markName = 'showedAndroidLuckyBoxEventModal';
  if (UserStore.userInfo.permanentMarks?.[markName]) return send(false);
  UserStore.addPermanentMarks({ [markName]: true }, BackendApis.showedAndroidGiftEventModal());
  alert('카카오톡이 아닌 기본 메시지 앱을 통해 보내주세요!', '링크를 통해서만 참여가 가능해요.', [
    { text: '메시지 앱 누르기', onPress: () => send(true) },
  ]);
}

/** Delay before the dialog, so that the user first sees the event page. */
const pauseMs = 500;

/** Uploads the phone book to find friends who can get a gift. */
export async function createLuckyBoxFromContacts(openEvent: () => unknown): Promise<void> {
  await pause(pauseMs);
  try {
    const contacts = await requestPhoneBook('luckyBox', PermissionsUtils.checkContactsPermission);
    if (contacts === 'disagreed') return;
    if (typeof contacts === 'string') {
      alert('', '연락처로 친구를 찾기 위해서는 연락처 접근 허용이 필요합니다.', [
        { text: '뒤로가기' },
        {
          text: '확인',
          onPress: () => {
            openAppSettings();
            openEvent();
          },
        },
      ]);
      return;
    }
    UserStore.setIsLoadingContact(true);
    const uploadResult = await UserStore.uploadLuckyBoxEventContacts(contacts);
    const isCreated =
      isSuccess(uploadResult) && isSuccess(await BackendApis.createLuckyBoxTeamInfo());
    if (!isCreated) throw new Error('The lucky box could not be created.');
    openEvent();
  } catch {
    alert('', '친구를 찾지 못했어요. 잠시 후 다시 시도해주세요.');
  } finally {
    UserStore.setIsLoadingContact(false);
    UserStore.setIsBackgroundForNecessaryUtils(false);
  }
}
