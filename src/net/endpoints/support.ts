/*
 * Serves the help area: notices, frequent questions, the user's own questions and reports about
 * products. The notice calls never leave the caller without an answer on failure, because `orElse`
 * replaces it with a response from `failure` that carries a Korean message. The other calls have
 * no such replacement, and `insertFaqLogs` even reads the raw response itself.
 */
import { createServiceClient, jsonHeader, orElse, type ServiceResponse } from '../service';

const { get, remove, send, withOptionalBody } = createServiceClient('backendUrl');
const json = createServiceClient('backendUrl', jsonHeader);

export interface Notice {
  _id: string;
  title: string;
  createdAt: string;
  content?: string;
  isVisible?: boolean;
}

/**
 * Groups the questions by category, whereas `ShownFaq` is a flat entry that names its category.
 * The two come from different endpoints and can't replace each other.
 */
export interface FaqCategory {
  category: string;
  faq_list: { question: string; answer: string }[];
}

export interface ShownFaq {
  _id: string;
  title: string;
  contents: string;
  category: string;
}

export interface FaqLog {
  userId: string;
  type: 'faq_pageview' | 'faq_category_click' | 'faq_detail_click' | 'question_pageview';
  categoryId?: string;
  /** The index of the question in its category. */
  faqId?: number;
  faqTitle?: string;
}

/** `answerInfo` is missing until the question is answered. */
export interface UserQuestion {
  _id: string;
  itemId: string;
  itemTitle?: string;
  itemImageUri?: string;
  itemInfo?: object;
  type?: string;
  questionInfo: {
    userId?: string;
    userName?: string;
    userImageUri?: string;
    orderStatus?: string;
    text: string;
    questionImageUris?: string[];
    createdAt: string;
    updatedAt?: string;
  };
  answerInfo?: { text: string; createdAt: string };
}

/**
 * Builds a response that looks like a server error: status 500, a message to show and no `data`.
 * Code that checks `status` can therefore treat both alike.
 */
export const failure = (message: string): ServiceResponse<undefined> => ({ status: 500, message });

export const support = {
  // The type allows `page` and `limit` together or neither of them, so half a paging request
  // doesn't compile.
  getNotices: (params: { page: number; limit: number } | Record<string, never> = {}) =>
    orElse(
      json.get<{ items: Notice[]; total: number }>('/announcements', params),
      failure('공지사항 목록 조회 중 오류가 발생했습니다.'),
    ),
  getNoticeDetail: (noticeId: string) =>
    orElse(
      json.get<Notice>(`/announcements/${encodeURIComponent(noticeId)}`),
      failure('공지사항 조회 중 오류가 발생했습니다.'),
    ),
  getFAQs: () => get<FaqCategory[]>('/users/faqs'),
  getAllShownFaqs: () => json.get<ShownFaq[]>('/faq/allShownFaqs'),
  /** Unlike most endpoints, throws if the response is lost. */
  async insertFaqLogs(params: FaqLog): Promise<ServiceResponse> {
    // `send` gives the raw response, so the body is parsed here. A body that isn't valid JSON
    // makes the method throw as well.
    return (await send('POST', '/faq/logs', { params })).json();
  },
  getUserQuestions: (loadedQuestionNum: number) =>
    get<UserQuestion[]>('/users/questions', { loadedQuestionNum }),
  deleteQuestion: (questionId: string) => remove.idempotent('/users/questions', { questionId }),
  // `isFrom` has no default, so a caller that doesn't know the origin must pass `null` explicitly.
  sendItemReport: (itemId: string, reason: string, message: string, isFrom: string | null) =>
    withOptionalBody.post.idempotent('/users/feedback/item-report', {
      itemId,
      reason,
      message,
      isFrom,
    }),
};
