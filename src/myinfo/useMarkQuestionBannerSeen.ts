import { autorun } from 'mobx';
import { useEffect } from 'react';
import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';

const mark = 'checkedQuestionBanner';

/** Notes for the backend when a user was first where questions are asked, unless the user is told of answers anyway. */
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
