import { AppConfig } from '../config/AppConfig';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import type { LinkPreview } from './shortLinkService';

interface Share extends LinkPreview {
  /** The user who shares. */
  userId: string;
  shareType?: string;
  screen?: string;
  /** The channel, for example "kakaoLink" or "copyLink". */
  linkType?: string;
}

interface ServiceShare extends Share {
  shareType: string;
  payload?: Record<string, unknown>;
}

/** The key of a persisted link. A link is reused if all three values are the same. */
interface Storage {
  service: string;
  shareType: string;
  owner: string;
}

export interface ShareLinkContent {
  pairs: Record<string, unknown>;
  /** URL of a web page, ending in "?". */
  page: string;
  preview?: LinkPreview;
  storage?: Storage;
}

const shopPage = () => `${AppConfig.webUrl}/?`;
const applicationPage = () => `${AppConfig.backendUrl}/app?`;

const previewOf = ({ title, description, imageUrl }: LinkPreview): LinkPreview => ({
  title,
  description,
  imageUrl,
});

const basics = ({ shareType, screen, userId, linkType }: Share) => ({
  shareType,
  screen,
  zumivoInvitorId: userId,
  linkType,
});

const invitation = (
  share: Share,
  defaultImageUrl: string,
  pairs: object = {},
): ShareLinkContent => ({
  pairs: { ...basics(share), ...pairs },
  page: applicationPage(),
  preview: previewOf({ ...share, imageUrl: share.imageUrl ?? defaultImageUrl }),
});

/** These share types need a new link each time. */
const uncachedFarmShareTypes = ['GrovioLeftGganbuV2', 'GrovioFriendGardenHelp'];

const createServiceLinkBuilder =
  (service: string, getOwner = ({ userId }: ServiceShare) => userId) =>
  (share: ServiceShare): ShareLinkContent => ({
    pairs: { ...basics(share), ...share.payload },
    page: applicationPage(),
    preview: previewOf(share),
    storage: { service, shareType: share.shareType, owner: getOwner(share) },
  });

const buildCustomLink = ({
  shareType,
  screen,
  userId,
  linkType,
  title,
  description,
  imageUrl,
  storageName,
  ...otherPairs
}: Share & Record<string, unknown> & { storageName?: string }): ShareLinkContent => ({
  pairs: { ...basics({ shareType, screen, userId, linkType }), ...otherPairs },
  page: applicationPage(),
  preview: { title, description, imageUrl },
  storage: storageName
    ? { service: storageName, shareType: shareType ?? '', owner: userId }
    : undefined,
});

/** Each link needs a route in `linkRoutes`. */
export const shareLinkBuilders = {
  createDynamicItemLink: ({
    itemId,
    userId,
    linkType = 'dynamicLink',
    teamDealId,
    dealType,
    screen,
    enteringComponent,
    ...preview
  }: Share & {
    itemId: string;
    teamDealId?: string;
    dealType?: string | null;
    enteringComponent?: string;
  }): ShareLinkContent => ({
    pairs: {
      shareType: 'itemShare',
      zumivoItemId: itemId,
      zumivoInvitorId: userId,
      linkType,
      isLinkFromApp: true,
      zumivoTeamDealId: teamDealId,
      zumivoDealType: dealType,
      screen,
      enteringComponent,
    },
    page: shopPage(),
    preview: previewOf(preview),
  }),

  createShortDynamicLinkByShareType: ({
    addUrl = '',
    linkType = 'dynamicLink',
    screen,
    ...share
  }: Share & {
    /** Additional params as a query string. */
    addUrl?: string;
  }): ShareLinkContent => ({
    pairs: {
      ...basics({ ...share, linkType }),
      isLinkFromApp: true,
      ...Object.fromEntries(new URLSearchParams(addUrl)),
      ...(screen && { screen }),
    },
    page: shopPage(),
    preview: previewOf(share),
  }),

  createDynamicFriendLink: ({ userId, linkType = 'dynamicLink' }: Share): ShareLinkContent => ({
    pairs: { shareType: 'friendInvite', zumivoUserId: userId, linkType },
    page: applicationPage(),
  }),

  createDynamicCertainItemScreenLink: ({
    currentScreenCategory,
    ...share
  }: Share & {
    /** Name of the list. */
    currentScreenCategory?: string;
  }): ShareLinkContent => ({
    pairs: basics({ ...share, screen: currentScreenCategory, linkType: 'dynamicLink' }),
    page: shopPage(),
  }),

  createDynamicTenKDealLink: ({
    eventDealCategory,
    eventDealCategoryLeftTime,
    // By default, the link opens the screen that has the same name as the category.
    screen = eventDealCategory,
    ...share
  }: Share & {
    eventDealCategory?: string;
    eventDealCategoryLeftTime?: string;
  }): ShareLinkContent => ({
    pairs: {
      ...basics({ ...share, screen, linkType: 'dynamicLink' }),
      eventDealCategory,
      eventDealCategoryLeftTime,
    },
    page: shopPage(),
  }),

  createDynamicCheckInInviteFriends: (share: Share & { userName?: string }) =>
    invitation(share, pictureUrls.signUpCheckIn, { userName: share.userName }),
  createDailyCheckInInvitation: (share: Share) => invitation(share, pictureUrls.signUpCheckIn),

  createGrovioDailyInvitation: ({
    indexNumber,
    lastVisitedGganbuId,
    payload,
    cacheKey,
    ...share
  }: Share & {
    shareType: string;
    indexNumber?: number;
    lastVisitedGganbuId?: string;
    payload?: unknown;
    cacheKey?: string;
  }): ShareLinkContent => {
    const isOneTime =
      indexNumber || lastVisitedGganbuId || uncachedFarmShareTypes.includes(share.shareType);
    const owner = [cacheKey, share.userId].filter(Boolean).join('_');
    return {
      ...invitation(share, pictureUrls.farmFriend, {
        indexNumber: indexNumber || undefined,
        lastVisitedGganbuId,
        payload,
      }),
      storage: isOneTime ? undefined : { service: 'grovio', shareType: share.shareType, owner },
    };
  },
  createGrovioV2Invitation: (share: ServiceShare): ShareLinkContent => ({
    ...invitation(share, pictureUrls.farmFriend, share.payload),
    storage: { service: 'grovioV2', shareType: share.shareType, owner: share.userId },
  }),
  createGrovioLeftGganbuInvitationLink: (share: Share & { targetUserId: string }) =>
    invitation(share, pictureUrls.farmLink, { targetUserId: share.targetUserId }),
  createGrovioDailyLotteryInvitationLink: (share: Share & { indexNumber?: number }) =>
    invitation(share, pictureUrls.farmLink, { indexNumber: share.indexNumber || undefined }),
  createGrovioMessageInvitation: (share: Share & { phoneNumber: string }): ShareLinkContent => ({
    pairs: { ...basics(share), phoneNumber: share.phoneNumber },
    page: applicationPage(),
  }),

  createShortsDynamicLink: buildCustomLink,
  createDynamicLink: buildCustomLink,
  createKeshoDynamicLink: createServiceLinkBuilder('new_kesho'),
  createJolvyDynamicLink: createServiceLinkBuilder('jolvy'),
  createTreasureHuntDynamicLink: createServiceLinkBuilder('treasureHunt'),
  createWempaDynamicLink: createServiceLinkBuilder('wempa'),
  createWebScreenV2DynamicLink: createServiceLinkBuilder('new_webScreenV2'),
  createPemziDynamicLink: createServiceLinkBuilder('pemzi', ({ userId, shareType, payload }) =>
    // `payload` identifies the walking team, and each team needs its own link.
    shareType === 'Pemzi_teamWalkInvite' ? `${userId}_${JSON.stringify(payload)}` : userId,
  ),
};
