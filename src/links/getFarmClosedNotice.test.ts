import { UserStore } from '../stores/UserStore';
import { getFarmClosedNotice } from './getFarmClosedNotice';

test('the farm is closed to the group of its switch, with the words that the switch brings', () => {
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
