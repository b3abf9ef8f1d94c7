import { hostedPage } from './hostedPage';
import type { Feature } from './server/Backend';

/** Where the application sends people outside itself. */
export const outsidePages = (): Feature => ({
  rest: {
    'GET /web/customer-service': () =>
      hostedPage('주미보 고객센터', '<h1>주미보 고객센터</h1><p>무엇을 도와드릴까요?</p>'),
    'GET /web/partner': () =>
      hostedPage('제휴사 회원가입', '<h1>제휴사 회원가입</h1><p>휴대폰 번호로 가입하세요.</p>'),
  },
});
