import { useEffect, useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { UserStore } from '../../stores/UserStore';

async function isOpenToUser() {
  const open = await BackendApis.getExternalSupportPriceLimit('kakao-pay');
  const unused = await BackendApis.checkExternalSupportUnbenefitted('kakao-pay');
  return open?.data === true && unused?.data === true;
}

/**
 * Whether KakaoPay's discount is open, and the user has not had it yet. Without an answer it is not. For observers: a
 * guest who signs in meanwhile is somebody else.
 */
export function useKakaoPaySupport(): boolean {
  const { _id, needsLogin } = UserStore.userInfo;
  const userId = needsLogin ? '' : _id;
  const [openTo, setOpenTo] = useState('');
  useEffect(() => {
    let isCurrent = true;
    if (userId) isOpenToUser().then((isOpen) => isCurrent && setOpenTo(isOpen ? userId : ''));
    return () => {
      isCurrent = false;
    };
  }, [userId]);
  return userId !== '' && openTo === userId;
}
