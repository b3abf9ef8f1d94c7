import { useMemo, useRef, useState } from 'react';
import { attributionLinkMakers } from '../links/attributionLinks';
import type { LinkMakers } from '../links/createLinkMakers';
import { DynamicLinkUtils } from '../links/DynamicLinkUtils';
import { notifyIfKakaoQuotaUsedUp, sendLinkByKakao } from '../links/kakaoSharing';
import { pathOfShareLink } from '../links/pathOfShareLink';
import { isShortLink } from '../links/shortLinkService';
import { showShareFailure } from '../links/showShareFailure';
import { BackendApis } from '../net/BackendApis';
import { withQuery } from '../net/service';
import { writeClipboard } from '../platform/clipboard';
import { openOutside } from '../platform/links';
import { shareText } from '../platform/shareSheet';
import { useIsBGroup } from '../stores/experiments/useIsBGroup';
import { UserStore } from '../stores/UserStore';
import { toKoreanTime } from '../text/toKoreanTime';
import { useFocusCheck } from '../ui/useFocusCheck';
import type { WebPage } from '../webview/WebPage';

/** What a page wants to be shared. */
export interface ShareRequest {
  shareType: string;
  title?: string;
  description?: string;
  imageUrl?: string;
  /** Further pairs of the link. Some pages put them here, others beside the rest. */
  payload?: Record<string, unknown>;
  /** Of the message at Kakao. */
  templateId?: string | number;
  /** The friend whom an invitation calls back. */
  targetUserId?: string;
  [more: string]: unknown;
}

type Pairs = Record<string, unknown> | undefined;

/** The two places in which pages put the further pairs of a link. */
export const payloadOf = ({ payload }: ShareRequest): Pairs => payload;
export const extraFieldsOf = ({
  shareType,
  title,
  description,
  imageUrl,
  templateId,
  ...pairs
}: ShareRequest): Pairs => pairs;

/** How the pages of one host share in one way. */
export interface PageShareConfig {
  /** Where the link leads, as the reports name it. */
  landingPage: string;
  screen: string;
  link: keyof LinkMakers;
  /** The link names another screen than the reports. */
  linkScreen?: string;
  /** The device keeps the link under this name, one for each type of share. */
  storageName?: string;
  /** The link is made the same way for everybody. */
  isShortForAll?: boolean;
  getPairs: (request: ShareRequest) => Pairs;
  /** How the reports call this way of sharing. Without it nothing is reported. */
  usageKind?: string;
  /** How the link itself calls it. */
  linkType?: string;
  /** What stands between the page's words and the link. */
  linkPrefix?: string;
  /** The whole message, where it says something else than the link's preview. */
  formatMessage?: (link: string) => string;
  /** Under which the press is counted. */
  logLocation?: (shareType: string) => string;
}

export interface KakaoShareConfig extends PageShareConfig {
  /** With it everybody sends by Kakao. Otherwise the users with links of the attribution service share as text. */
  getTemplateId?: (request: ShareRequest, isAttributionLink: boolean) => string | number;
  /** Kakao's limit also ends the sharing as text. */
  isTextLimited?: boolean;
  /** What Kakao tells the backend beside the user and the type. */
  getCallbackArgs?: (request: ShareRequest) => Record<string, string>;
}

const asText = (value: unknown) =>
  typeof value === 'object' && !Array.isArray(value) ? JSON.stringify(value) : String(value);

const composeText = (
  { title = '', description = '' }: ShareRequest,
  link: string,
  linkPrefix = '\n링크: ',
) => `${title}\n${description} \n${linkPrefix}${link}`;

/** Tells the backend of the link, in the form that a browser would open. */
function report(
  { shareType, targetUserId }: ShareRequest,
  { landingPage, screen, usageKind, logLocation }: PageShareConfig,
  pairs: Pairs = {},
) {
  if (logLocation) BackendApis.recordEventLog(logLocation(shareType), shareType);
  if (!usageKind) return;
  const zumivoInvitorId = UserStore.userInfo._id;
  const linkParams = { shareType, screen, zumivoInvitorId, linkType: 'dynamicLink', ...pairs };
  const texts = Object.entries(linkParams)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => [name, asText(value)]);
  const record = { shareType, screen, zumivoInvitorId, linkType: usageKind, targetUserId };
  const landingUrl = withQuery(landingPage, Object.fromEntries(texts));
  UserStore.uploadUserLinkUsage(landingUrl, record, 'generated');
}

/** What a page asks to be shared goes out one at a time: what it asks for meanwhile is dropped. */
export function usePageSharing(page: WebPage) {
  const isGroupB = useIsBGroup('onelink');
  const isBusy = useRef(false);
  const isInFront = useFocusCheck();
  const [isSharing, setIsSharing] = useState(false);

  const shareActions = useMemo(() => {
    const makeLink = (request: ShareRequest, config: PageShareConfig) => {
      const { shareType, title, description, imageUrl } = request;
      const makers = isGroupB && !config.isShortForAll ? attributionLinkMakers : DynamicLinkUtils;
      const make = makers[config.link] as (share: object) => Promise<string>;
      return make({
        ...extraFieldsOf(request),
        shareType,
        screen: config.linkScreen ?? config.screen,
        userId: UserStore.userInfo._id,
        linkType: config.linkType ?? 'dynamicLink',
        title,
        description,
        imageUrl,
        storageName: config.storageName,
      });
    };

    const runExclusively =
      <Config extends PageShareConfig>(
        share: (request: ShareRequest, config: Config) => Promise<unknown>,
      ) =>
      async (request: ShareRequest, config: Config) => {
        if (isBusy.current) return;
        isBusy.current = true;
        setIsSharing(true);
        try {
          report(request, config, config.getPairs(request));
          await share(request, config);
        } catch {
          showShareFailure();
        } finally {
          isBusy.current = false;
          setIsSharing(false);
        }
      };

    return {
      share: runExclusively(async (request, config) => {
        // Some pages bring a link of their own.
        const providedLink = request.payload?.link;
        const link =
          typeof providedLink === 'string' ? providedLink : await makeLink(request, config);
        if (!isInFront()) return;
        await shareText(
          config.formatMessage?.(link) ?? `${composeText(request, link, config.linkPrefix)}\n`,
        );
      }),

      kakaoShare: runExclusively<KakaoShareConfig>(async (request, config) => {
        const { getTemplateId, getCallbackArgs, isTextLimited } = config;
        const isLimited = !isGroupB || getTemplateId || isTextLimited;
        if (isLimited && notifyIfKakaoQuotaUsedUp()) return page.send({ type: 'kakaoQuotaLimit' });
        const { shareType, templateId = '' } = request;
        const link = await makeLink(request, config);
        // The attribution service stands in for the other one while that fails.
        const isAttributionLink = isGroupB || !isShortLink(link);
        const isText = isAttributionLink && !getTemplateId;
        // Both have failed: the message would lead nowhere.
        if (!isText && !pathOfShareLink(link)) return showShareFailure();
        if (!isInFront()) return;
        if (isText) return shareText(composeText(request, link));
        await sendLinkByKakao({
          link,
          templateId: getTemplateId?.(request, isAttributionLink) ?? templateId,
          serverCallbackArgs: {
            userId: UserStore.userInfo._id,
            shareType,
            ...getCallbackArgs?.(request),
          },
        });
      }),

      /** The page says itself that the user can paste it now. */
      copy: runExclusively(async (request, config) => {
        const { title = '', description = '' } = request;
        const link = await makeLink(request, config);
        const today = toKoreanTime().format('YYYY-MM-DD');
        const text = `${title}\n${description} \n\n${link}\n\n${today}\n`;
        if (!(await writeClipboard(text))) showShareFailure();
      }),

      /** Only the link, for a page that shows it itself. */
      link(request: ShareRequest, config: PageShareConfig) {
        report(request, config, config.getPairs(request));
        return makeLink(request, config);
      },

      /** Opens the phone's own messages. `formatMessage` puts the link into the invitation. */
      async invite(
        request: ShareRequest,
        config: PageShareConfig,
        phoneNumber: string | undefined,
        formatMessage: (link: string) => string[],
      ) {
        report(request, { ...config, usageKind: 'message', logLocation: undefined });
        try {
          const text = formatMessage(await makeLink(request, config)).join('\n');
          await openOutside(`sms:${phoneNumber ?? ''}?body=${encodeURIComponent(text)}`);
        } catch {
          showShareFailure();
        }
      },
    };
  }, [page, isGroupB, isInFront]);
  return { ...shareActions, isSharing };
}

export type PageSharer = ReturnType<typeof usePageSharing>;
