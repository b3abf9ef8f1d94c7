import { useMemo, useRef, useState } from 'react';
import { attributionLinks } from '../links/attributionLinks';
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
import { inKorea } from '../text/inKorea';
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
  keptAs?: string;
  /** The link is made the same way for everybody. */
  isShortForAll?: boolean;
  pairsOf: (request: ShareRequest) => Pairs;
  /** How the reports call this way of sharing. Without it nothing is reported. */
  usageKind?: string;
  /** How the link itself calls it. */
  linkType?: string;
  /** What stands between the page's words and the link. */
  beforeLink?: string;
  /** The whole message, where it says something else than the link's preview. */
  write?: (link: string) => string;
  /** Under which the press is counted. */
  logLocation?: (shareType: string) => string;
}

export interface KakaoShareConfig extends PageShareConfig {
  /** With it everybody sends by Kakao. Otherwise the users with links of the attribution service share as text. */
  templateFor?: (request: ShareRequest, isAttributionLink: boolean) => string | number;
  /** Kakao's limit also ends the sharing as text. */
  isTextLimited?: boolean;
  /** What Kakao tells the backend beside the user and the type. */
  callbackOf?: (request: ShareRequest) => Record<string, string>;
}

const asText = (value: unknown) =>
  typeof value === 'object' && !Array.isArray(value) ? JSON.stringify(value) : String(value);

const textOf = (
  { title = '', description = '' }: ShareRequest,
  link: string,
  beforeLink = '\n링크: ',
) => `${title}\n${description} \n${beforeLink}${link}`;

/** Tells the backend of the link, in the form that a browser would open. */
function report(
  { shareType, targetUserId }: ShareRequest,
  { landingPage, screen, usageKind, logLocation }: PageShareConfig,
  pairs: Pairs = {},
) {
  if (logLocation) BackendApis.recordEventLog(logLocation(shareType), shareType);
  if (!usageKind) return;
  const zumivoInvitorId = UserStore.userInfo._id;
  const said = { shareType, screen, zumivoInvitorId, linkType: 'dynamicLink', ...pairs };
  const texts = Object.entries(said)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => [name, asText(value)]);
  const record = { shareType, screen, zumivoInvitorId, linkType: usageKind, targetUserId };
  const landing = withQuery(landingPage, Object.fromEntries(texts));
  UserStore.uploadUserLinkUsage(landing, record, 'generated');
}

/** What a page asks to be shared goes out one at a time: what it asks for meanwhile is dropped. */
export function usePageSharing(page: WebPage) {
  const isGroupB = useIsBGroup('onelink');
  const isBusy = useRef(false);
  const isInFront = useFocusCheck();
  const [isSharing, setIsSharing] = useState(false);

  const ways = useMemo(() => {
    const makeLink = (request: ShareRequest, way: PageShareConfig) => {
      const { shareType, title, description, imageUrl } = request;
      const makers = isGroupB && !way.isShortForAll ? attributionLinks : DynamicLinkUtils;
      const make = makers[way.link] as (share: object) => Promise<string>;
      return make({
        ...extraFieldsOf(request),
        shareType,
        screen: way.linkScreen ?? way.screen,
        userId: UserStore.userInfo._id,
        linkType: way.linkType ?? 'dynamicLink',
        title,
        description,
        imageUrl,
        keptAs: way.keptAs,
      });
    };

    const oneAtATime =
      <Way extends PageShareConfig>(share: (request: ShareRequest, way: Way) => Promise<unknown>) =>
      async (request: ShareRequest, way: Way) => {
        if (isBusy.current) return;
        isBusy.current = true;
        setIsSharing(true);
        try {
          report(request, way, way.pairsOf(request));
          await share(request, way);
        } catch {
          showShareFailure();
        } finally {
          isBusy.current = false;
          setIsSharing(false);
        }
      };

    return {
      share: oneAtATime(async (request, way) => {
        // Some pages bring a link of their own.
        const own = request.payload?.link;
        const link = typeof own === 'string' ? own : await makeLink(request, way);
        if (!isInFront()) return;
        await shareText(way.write?.(link) ?? `${textOf(request, link, way.beforeLink)}\n`);
      }),

      kakaoShare: oneAtATime<KakaoShareConfig>(async (request, way) => {
        const { templateFor, callbackOf, isTextLimited } = way;
        const isLimited = !isGroupB || templateFor || isTextLimited;
        if (isLimited && notifyIfKakaoQuotaUsedUp()) return page.tell({ type: 'kakaoQuotaLimit' });
        const { shareType, templateId = '' } = request;
        const link = await makeLink(request, way);
        // The attribution service stands in for the other one while that fails.
        const isAttributionLink = isGroupB || !isShortLink(link);
        const isText = isAttributionLink && !templateFor;
        // Both have failed: the message would lead nowhere.
        if (!isText && !pathOfShareLink(link)) return showShareFailure();
        if (!isInFront()) return;
        if (isText) return shareText(textOf(request, link));
        await sendLinkByKakao({
          link,
          templateId: templateFor?.(request, isAttributionLink) ?? templateId,
          serverCallbackArgs: {
            userId: UserStore.userInfo._id,
            shareType,
            ...callbackOf?.(request),
          },
        });
      }),

      /** The page says itself that the user can paste it now. */
      copy: oneAtATime(async (request, way) => {
        const { title = '', description = '' } = request;
        const link = await makeLink(request, way);
        const today = inKorea().format('YYYY-MM-DD');
        const text = `${title}\n${description} \n\n${link}\n\n${today}\n`;
        if (!(await writeClipboard(text))) showShareFailure();
      }),

      /** Only the link, for a page that shows it itself. */
      link(request: ShareRequest, way: PageShareConfig) {
        report(request, way, way.pairsOf(request));
        return makeLink(request, way);
      },

      /** Opens the phone's own messages. `write` puts the link into the invitation. */
      async invite(
        request: ShareRequest,
        way: PageShareConfig,
        phoneNumber: string | undefined,
        write: (link: string) => string[],
      ) {
        report(request, { ...way, usageKind: 'message', logLocation: undefined });
        try {
          const text = write(await makeLink(request, way)).join('\n');
          await openOutside(`sms:${phoneNumber ?? ''}?body=${encodeURIComponent(text)}`);
        } catch {
          showShareFailure();
        }
      },
    };
  }, [page, isGroupB, isInFront]);
  return { ...ways, isSharing };
}

export type PageSharer = ReturnType<typeof usePageSharing>;
