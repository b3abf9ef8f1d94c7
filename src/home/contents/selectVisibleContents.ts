export interface ContentsTabEntry {
  _id: string;
  /** `wempa` is a web comic, `shortdrama` a short drama. */
  contentType: string;
  contentInfo: {
    /** Id of the web comic or the short drama to open. */
    uniqueId?: string;
    src?: string;
    title?: string;
    description?: string;
    priority?: number;
    isAdminOnly?: boolean;
    noticeInfo?: { title?: string; body?: string };
    titleInfo?: string[];
  };
}

const rank = ({ contentInfo }: ContentsTabEntry) => contentInfo.priority ?? Number.MAX_SAFE_INTEGER;
const sortByPriority = (entries: ContentsTabEntry[]) => entries.sort((a, b) => rank(a) - rank(b));

/** Shows `isAdminOnly` entries only to staff. The flag has no effect on banners and titles. */
export function selectVisibleContents(entries: readonly ContentsTabEntry[], isStaff: boolean) {
  const isShown = ({ contentInfo }: ContentsTabEntry) => !contentInfo.isAdminOnly || isStaff;
  const findFirst = (kind: string) => entries.find(({ contentType }) => contentType.includes(kind));
  const notice = findFirst('noticeInfo');
  return {
    notice: notice && isShown(notice) ? notice.contentInfo.noticeInfo : undefined,
    titles: findFirst('tabInfo')?.contentInfo.titleInfo ?? [],
    banners: sortByPriority(entries.filter(({ contentType }) => contentType.includes('banner'))),
    works: (kind: string) =>
      sortByPriority(entries.filter((entry) => entry.contentType === kind && isShown(entry))),
  };
}

export const shorten = (text: string | undefined, maxLength: number) =>
  text && text.length > maxLength ? `${text.slice(0, maxLength)}..` : text;
