import { autorun } from 'mobx';
import { useEffect } from 'react';
import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';

const mark = 'checkedQuestionBanner';

export const useMarkQuestionBannerSeen = () =>
  useEffect(
    () =>
      autorun(() => {
        const { _id, permanentMarks, pushNotificationSetting } = UserStore.userInfo;
        const isNotified = pushNotificationSetting?.receivingOverProdNotification !== undefined;
        if (!_id || permanentMarks?.[mark] || isNotified) return;
        const marks = { ...permanentMarks, [mark]: new Date().toISOString() };
        UserStore.addPermanentMarks(marks, BackendApis.setPermanentMarks(marks, mark));
      }),
    [],
  );
