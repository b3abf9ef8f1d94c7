import { reaction } from 'mobx';
import { useEffect, useMemo, useRef, useState } from 'react';
import { skipResumeRefreshUntil } from '../hosts/skipResumeRefreshUntil';
import { openAppSettings } from '../platform/links';
import { requestNotificationPermission } from '../platform/notifications';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import type { PermissionResult } from '../platform/permissions';
import { vibrate } from '../platform/vibration';
import { OrderStore } from '../stores/OrderStore';
import { StepCounterModule, useStepCount } from '../stores/StepCounterModule';
import { UserStore } from '../stores/UserStore';
import type { PageMessageHandlers } from '../webview/createPageListener';
import type { PageCommand } from '../webview/pageCommands';
import type { PageNavigation } from '../webview/usePageNavigation';
import type { WebPage } from '../webview/WebPage';

const vibrationMs = 75;
const orderCount = () => OrderStore.userOrderData?.length ?? 0;

interface Service {
  /** The switch among the user's notifications that says whether steps are counted for the service. */
  setting: 'pemziIsRunning' | 'nubeloIsRunning';
  setRunning: (isRunning: boolean) => unknown;
}

/** Counts the user's steps for the page of a service that rewards walking, and leads to the lists that reward buying. */
export function usePedometerPage(
  page: WebPage,
  go: PageNavigation,
  { setting, setRunning }: Service,
) {
  const steps = useStepCount();
  const latest = useRef(steps);
  latest.current = steps;
  const [current] = useState(() => new Date().toISOString());

  const walking = useMemo(() => {
    const tellSteps = () =>
      page.tell({ type: 'steps', steps: latest.current, nowDate: { current } });
    const tellOrders = () => page.tell({ type: 'orderList', orderList: orderCount() });

    const start = async () => {
      const answers = Object.values(await PermissionsUtils.checkPemziPermission());
      if (answers.some((answer) => answer !== 'granted')) return;
      StepCounterModule.start();
      tellSteps();
      if (!UserStore.userInfo.pushNotificationSetting?.[setting]) setRunning(true);
    };

    const askFor = (ask: () => Promise<PermissionResult>) => async () => {
      const isGranted = (await skipResumeRefreshUntil(ask())) === 'granted';
      page.tell({ type: isGranted ? 'physicalPermissionAgree' : 'physicalPermissionNotGranted' });
    };
    const askToWalk = askFor(PermissionsUtils.requestPhysicalPermissionOnAndroid);
    const askToMove = askFor(PermissionsUtils.requestPhysicalPermissionOnIos);

    const messages = {
      requestSteps: tellSteps,
      restartModule() {
        StepCounterModule.stop();
        StepCounterModule.start();
      },
      loadUserCoupon: () => UserStore.loadUserCoupons(),
      androidPhysicalPermission: askToWalk,
      androidPhysicalPermissionWithNoSetting: askToWalk,
      iosPhysicalPermission: askToMove,
      iosPhysicalPermissionWithNoSetting: askToMove,
      async androidNotiPermission() {
        const answer = await requestNotificationPermission();
        if (answer === 'blocked' || answer === 'denied')
          page.tell({ type: 'notiPermissionDenied' });
      },
      androidNotiPermissionAgree: openAppSettings,
    } satisfies PageMessageHandlers;

    const commands: PageCommand[] = [
      { marker: '#closeGame', run: () => go.close() },
      {
        marker: '#purchase.',
        hasArgument: true,
        goesOn: true,
        run: (commonPurchaseReward) =>
          go.navigate({ screen: 'PemziPurchaseScreen', prop: { commonPurchaseReward } }),
      },
      {
        marker: '#specialPurchase.',
        hasArgument: true,
        goesOn: true,
        run: (commonPurchaseReward) =>
          go.navigate({ screen: commonPurchaseReward.screen, prop: { commonPurchaseReward } }),
      },
      { marker: '#vibrate', run: () => vibrate(vibrationMs) },
    ];
    return { steps: () => latest.current, tellSteps, tellOrders, start, messages, commands };
  }, [page, go, current, setting, setRunning]);

  useEffect(() => {
    walking.start();
    return reaction(orderCount, walking.tellOrders);
  }, [walking]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each step is told
  useEffect(walking.tellSteps, [steps]);

  return walking;
}
