import { AppConfig } from '../../config/AppConfig';
import { sdkKeys } from '../../config/sdkKeys';
import { getInvitationFooterLines } from '../../hosts/getInvitationFooterLines';
import type { KakaoShareConfig, PageShareConfig } from '../../hosts/usePageSharing';
import { extraFieldsOf, type ShareRequest } from '../../hosts/usePageSharing';
import { pictureUrls } from '../../ui/pictures/pictureUrls';

const invitation: PageShareConfig = {
  landingPage: `${AppConfig.webUrl}/`,
  screen: 'gameTest',
  link: 'createGrovioDailyInvitation',
  getPairs: ({ indexNumber, lastVisitedGganbuId, payload }) => ({
    indexNumber,
    lastVisitedGganbuId,
    payload,
  }),
  usageKind: 'kakaoLink',
  linkType: 'kakaoLink',
};

/** Texts for the preview of a shared link. */
const defaultPreview = {
  title: '[그로비오] 세상에서 제일 쉬운 온라인 농장',
  description: '작물을 키우면 공짜로 보내드려요!',
};

export const farmShareConfigs = {
  invitation: { ...invitation, logLocation: () => 'shareButton' },
  /** Kakao message to a friend who has left the game. */
  leftFriend: {
    ...invitation,
    link: 'createGrovioLeftGganbuInvitationLink',
    getPairs: extraFieldsOf,
  } satisfies KakaoShareConfig,
  textMessage: {
    ...invitation,
    link: 'createGrovioMessageInvitation',
    linkScreen: 'GrovioMain',
    linkType: 'message',
  } satisfies PageShareConfig,
};

export const qrInvitationShare: [ShareRequest, PageShareConfig] = [
  { shareType: 'GrovioQRBonus', ...defaultPreview },
  { ...invitation, usageKind: 'copyLink', linkType: 'copyLink' },
];

/** Describes a Kakao message that invites a friend. The page's `payload` is logged, but not added to the link. */
export const toKakaoInvitationShare = ({
  shareType,
  templateId = '',
  payload,
}: ShareRequest): [ShareRequest, KakaoShareConfig] => [
  { shareType, ...defaultPreview, imageUrl: pictureUrls.farmLink },
  {
    ...invitation,
    linkType: 'dynamicLink',
    getPairs: () => payload,
    logLocation: () => `Grovio_${shareType}`,
    getTemplateId: (_request, isAttributionLink) =>
      isAttributionLink ? sdkKeys.kakaoFarmMessage : templateId,
  },
];

interface CustomShare {
  shareType: string;
  ogTitle?: string;
  ogDescription?: string;
  ogImageUrl?: string;
  additionalUrl?: string;
  screen?: string;
}

export const toCustomShare = ({
  shareType,
  ogTitle = '',
  ogDescription: description,
  ogImageUrl: imageUrl,
  additionalUrl: addUrl,
  screen: linkScreen,
}: CustomShare): [ShareRequest, PageShareConfig] => [
  { shareType, title: ogTitle, description, imageUrl, addUrl },
  {
    ...invitation,
    link: 'createShortDynamicLinkByShareType',
    linkScreen,
    linkType: 'dynamicLink',
    usageKind: undefined,
    formatMessage: (link) => `${ogTitle}\n링크: ${link}`,
  },
];

/** Suffixes that show where a referral code was shared. */
const referralCodeSuffixes: Record<string, string> = {
  GrovioLastMinuteInvite: 'LM',
  GrovioLevelUpChanceNew: 'LU',
  GrovioChristmasLastMinute: 'CLM',
  GrovioVipCard: 'VC',
};

interface InvitationRequest {
  shareType?: string;
  title?: string;
  description?: string;
  desc?: string;
  imageSrc?: string;
  bannerImage?: string;
  referralCode?: string;
  [more: string]: unknown;
}

export function toInvitationShare({
  shareType = 'GrovioDefaultInvite',
  title = '[그로비오] 농작물을 키우면 집으로 보내드려요.',
  desc = '원하는 작물을 선택해서 키워보세요. 다 키우면 무료로 보내드려요.',
  description = desc,
  imageSrc,
  bannerImage = imageSrc,
  referralCode,
  ...more
}: InvitationRequest): [ShareRequest, PageShareConfig] {
  const code = referralCode
    ? `초대 코드: ${referralCode}${referralCodeSuffixes[shareType] ?? ''}`
    : '';
  return [
    { ...more, shareType, title, description, imageUrl: bannerImage },
    {
      ...farmShareConfigs.invitation,
      formatMessage: (link) => `${title}\n${description} \n\n링크: ${link}\n\n${code}`,
    },
  ];
}

export const createInvitationConfig = (...lines: string[]): PageShareConfig => ({
  ...farmShareConfigs.invitation,
  formatMessage: (link) => [...lines, `링크: ${link}`].join('\n'),
});

export const formatInvitationMessage = (userName: string, link: string) => [
  `${userName}님이 주미보 그로비오 농장에 초대했어요!`,
  '그로비오는 원하는 과일을 키우면 무료로 보내주는 온라인 농장이에요.',
  '과일을 다 키우면 푸짐한 과일을 받을 수 있어요.',
  '벌써 70만명이 넘는 분들이 무료 과일을 받았어요.',
  `${userName}님과 같이 그로비오하고 무료 과일 받아가세요!`,
  '',
  '지금 그로비오하고 무료과일 받기',
  link,
  ...getInvitationFooterLines(userName, '그로비오'),
];
