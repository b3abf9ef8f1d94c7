import { UserStore } from '../stores/UserStore';
import { getFarmClosedNotice } from './getFarmClosedNotice';

test('returns a notice only if the toggle closes the game for the user', () => {
  UserStore.changeUserInfo({ _id: 'me' });
  const notice = (abRatio: number[]) => {
    const words = { alertTitle: '점검 중', alertDescription: '한 시간 뒤에 열려요.' };
    UserStore.setToggles([{ grovioGateOn: true, abRatio, ...words }]);
    return getFarmClosedNotice();
  };
  expect(notice([0, 100])).toEqual({ title: '점검 중', text: '한 시간 뒤에 열려요.' });
  expect(notice([100])).toBeUndefined();
  UserStore.setToggles([]);
  expect(getFarmClosedNotice()).toBeUndefined();
});
