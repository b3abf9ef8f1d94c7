import { useMemo, useRef, useState } from 'react';
import { attributionLinkMakers } from '../links/attributionLinks';
import type { LinkMakers } from '../links/createLinkMakers';
import { DynamicLinkUtils } from '../links/DynamicLinkUtils';
import { notifyIfKakaoQuotaUsedUp, shareLinkByKakao } from '../links/kakaoSharing';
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
import { useFocusCheck } from '../ui/hooks/useFocusCheck';
import type { WebPage } from '../webview/WebPage';

export interface ShareRequest {
  shareType: string;
  title?: string;
  description?: string;
  imageUrl?: string;
  /** Extra params of the link. */
  payload?: Record<string, unknown>;
  templateId?: string | number;
  /** The friend who gets the invitation. */
  targetUserId?: string;
  [more: string]: unknown;
}

type Pairs = Record<string, unknown> | undefined;

/** Some pages send the link's extra params in `payload`, other pages directly in the request. */
export const payloadOf = ({ payload }: ShareRequest): Pairs => payload;
export const extraFieldsOf = ({
  shareType,
  title,
  description,
  imageUrl,
  templateId,
  ...pairs
}: ShareRequest): Pairs => pairs;

export interface PageShareConfig {
  /** The app logs this URL, followed by the link's params. */
  landingPage: string;
  screen: string;
  link: keyof LinkMakers;
  /** Replaces `screen` in the shared link. */
  linkScreen?: string;
  /** Name under which the link is persisted and reused. */
  storageName?: string;
  /** Creates a short link even for test group B, which usually gets attribution links. */
  isShortForAll?: boolean;
  getPairs: (request: ShareRequest) => Pairs;
  /** How the link was shared, for the log. If `undefined`, the link isn't logged. */
  usageKind?: string;
  /** The link's `linkType` param. */
  linkType?: string;
  /** Text before the link in the message of `share`. */
  linkPrefix?: string;
  /** Formats the message of `share`. By default, the message contains the title, the description and the link. */
  formatMessage?: (link: string) => string;
  /** Returns the `eventLocation` that is logged when the user shares. */
  logLocation?: (shareType: string) => string;
}

export interface KakaoShareConfig extends PageShareConfig {
  /** Returns the id of the Kakao template. By default, the id comes from the page's request. */
  getTemplateId?: (request: ShareRequest, isAttributionLink: boolean) => string | number;
  isTextLimited?: boolean;
  /** Data that Kakao passes on to the backend after the message was sent. */
  getCallbackArgs?: (request: ShareRequest) => Record<string, string>;
}

const asText = (value: unknown) =>
  typeof value === 'object' && !Array.isArray(value) ? JSON.stringify(value) : String(value);

const composeText = (
  { title = '', description = '' }: ShareRequest,
  link: string,
  linkPrefix = '\n링크: ',
) => `${title}\n${description} \n${linkPrefix}${link}`;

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

/**
 * Returns functions that share links for a web page. `share`, `kakaoShare` and `copy` do nothing while one of them is
 * running.
 */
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
        // Some pages provide their own link.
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
        // If the short link service fails, `makeLink` can return a link of the attribution service.
        const isAttributionLink = isGroupB || !isShortLink(link);
        const isText = isAttributionLink && !getTemplateId;
        // Kakao messages can't contain long links.
        if (!isText && !pathOfShareLink(link)) return showShareFailure();
        if (!isInFront()) return;
        if (isText) return shareText(composeText(request, link));
        await shareLinkByKakao({
          link,
          templateId: getTemplateId?.(request, isAttributionLink) ?? templateId,
          serverCallbackArgs: {
            userId: UserStore.userInfo._id,
            shareType,
            ...getCallbackArgs?.(request),
          },
        });
      }),

      /** Shows no message after a successful copy, because the web page shows one. */
      copy: runExclusively(async (request, config) => {
        const { title = '', description = '' } = request;
        const link = await makeLink(request, config);
        const today = toKoreanTime().format('YYYY-MM-DD');
        const text = `${title}\n${description} \n\n${link}\n\n${today}\n`;
        if (!(await writeClipboard(text))) showShareFailure();
      }),

      /** Creates a link without opening a share sheet. */
      link(request: ShareRequest, config: PageShareConfig) {
        report(request, config, config.getPairs(request));
        return makeLink(request, config);
      },

      /** Opens the phone's messages app with an invitation. */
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
