import { useMemo, useRef } from 'react';
import { AppConfig } from '../../config/AppConfig';
import { isKakaoQuotaUsedUp, sendLinkByKakao } from '../../links/kakaoSharing';
import type { LinkMakers } from '../../links/makersOf';
import { useShareLinks } from '../../links/useShareLinks';
import { BackendApis } from '../../net/BackendApis';
import { withQuery } from '../../net/service';
import { alert } from '../../platform/dialogs';
import { shareText } from '../../platform/shareSheet';
import { useIsBGroup } from '../../stores/experiments/useIsBGroup';
import { UserStore } from '../../stores/UserStore';
import type { Page } from '../../webview/Page';

/** What a page wants to be shared. */
export interface ShareRequest {
  shareType: string;
  title?: string;
  description?: string;
  imageUrl?: string;
  /** Further pairs of the link. */
  payload?: Record<string, unknown>;
  /** Of the message at Kakao. */
  templateId?: string | number;
  [more: string]: unknown;
}

/** In what the shares of one screen's pages differ from those of another's. */
export interface PageSharing {
  /** Where the links lead, as the reports name it. */
  landingPath: string;
  screen: string;
  kakaoLink: 'createWempaDynamicLink' | 'createWebScreenV2DynamicLink';
  /** Under which a share by Kakao is counted, before its type. */
  kakaoLogLocation?: string;
  /** The further pairs of a plain share. */
  pairsOf: (request: ShareRequest) => Record<string, unknown> | undefined;
  makeLink: (links: LinkMakers, request: ShareRequest, userId: string) => Promise<string>;
  /** How the reports call a plain share. */
  usageKind: string;
  /** What stands between the page's words and the link. */
  beforeLink: string;
}

const asText = (value: unknown) =>
  typeof value === 'object' && !Array.isArray(value) ? JSON.stringify(value) : String(value);

const wordsOf = ({ title = '', description = '' }: ShareRequest) => `${title}\n${description} \n`;

/** The shares that a page asks for, one at a time: what it asks for meanwhile is dropped. */
export function usePageSharing(sharing: PageSharing, page: Page) {
  const links = useShareLinks();
  const isGroupB = useIsBGroup('onelink');
  const isBusy = useRef(false);

  return useMemo(() => {
    const { screen } = sharing;
    const oneAtATime =
      (share: (request: ShareRequest) => Promise<void>) => async (request: ShareRequest) => {
        if (isBusy.current) return;
        isBusy.current = true;
        try {
          await share(request);
        } catch {
          alert('', '공유에 실패했어요. 잠시 후 다시 시도해주세요.');
        } finally {
          isBusy.current = false;
        }
      };
    /** Tells the backend of the link, in the form that a browser would open. */
    const report = (shareType: string, linkType: string, pairs: Record<string, unknown> = {}) => {
      const zumivoInvitorId = UserStore.userInfo._id;
      const said = { shareType, screen, zumivoInvitorId, linkType: 'dynamicLink', ...pairs };
      const texts = Object.entries(said)
        .filter(([, value]) => value !== undefined && value !== null)
        .map(([name, value]) => [name, asText(value)]);
      const landing = withQuery(AppConfig.webUrl + sharing.landingPath, Object.fromEntries(texts));
      const record = { shareType, screen, zumivoInvitorId, linkType };
      UserStore.uploadUserLinkUsage(landing, record, 'generated');
    };

    return {
      onPressKakaoShare: oneAtATime(async (request) => {
        const { shareType, title, description, imageUrl, payload, templateId = '' } = request;
        const { _id: userId } = UserStore.userInfo;
        if (sharing.kakaoLogLocation)
          BackendApis.recordEventLog(sharing.kakaoLogLocation + shareType, shareType);
        report(shareType, 'kakaoLink', payload);
        const link = await links[sharing.kakaoLink]({
          shareType,
          screen,
          userId,
          linkType: 'dynamicLink',
          title,
          description,
          imageUrl,
          payload,
        });
        if (isGroupB) {
          await shareText(`${wordsOf(request)}\n링크: ${link}`);
        } else if (isKakaoQuotaUsedUp()) {
          page.tell({ type: 'kakaoQuotaLimit' });
        } else {
          const serverCallbackArgs = { userId, shareType };
          await sendLinkByKakao({ link, templateId, serverCallbackArgs });
        }
      }),

      onPressShare: oneAtATime(async (request) => {
        const pairs = sharing.pairsOf(request);
        report(request.shareType, sharing.usageKind, pairs);
        const link = await sharing.makeLink(links, request, UserStore.userInfo._id);
        await shareText(`${wordsOf(request)}${sharing.beforeLink}${link}\n`);
      }),
    };
  }, [sharing, page, links, isGroupB]);
}
