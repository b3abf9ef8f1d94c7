/*
 * Connects a web page to the step counter, the order list and the permission dialogs of the phone.
 * Changes in the step count or the number of orders are pushed to the page, while the `messages`
 * handlers answer requests coming from it. On mount the counter starts only if the permissions
 * were already granted; asking for them is left to the page.
 */
import { reaction } from 'mobx';
import { useEffect, useMemo, useRef, useState } from 'react';
import { reenableResumeRefreshAfter } from '../hosts/reenableResumeRefreshAfter';
import { openAppSettings } from '../platform/links';
import { requestNotificationPermission } from '../platform/notifications';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import type { PermissionResult } from '../platform/permissions';
import { OrderStore } from '../stores/OrderStore';
import { StepCounterModule, useStepCount } from '../stores/StepCounterModule';
import { UserStore } from '../stores/UserStore';
import type { PageMessageHandlers } from '../webview/createPageListener';
import type { WebPage } from '../webview/WebPage';

/**
 * Missing order data counts as zero orders, so loading an empty list isn't a change.
 */
const orderCount = () => OrderStore.userOrderData?.length ?? 0;

interface Service {
  /** Field of `pushNotificationSetting` that stores whether the service counts steps. */
  setting: 'pemziIsRunning' | 'nubeloIsRunning';
  setRunning: (isRunning: boolean) => unknown;
}

/** Sends the step count and the number of orders to the page of a service that rewards walking. */
export function usePedometerPage(page: WebPage, { setting, setRunning }: Service) {
  const steps = useStepCount();
  const latestSteps = useRef(steps);
  // Updated on each render, so the memoized functions below read the newest count without being
  // recreated for every step.
  latestSteps.current = steps;
  // Fixed at the first render, so each `steps` message from this mount carries the same time.
  const [current] = useState(() => new Date().toISOString());

  const pedometer = useMemo(() => {
    const sendSteps = () =>
      page.send({ type: 'steps', steps: latestSteps.current, nowDate: { current } });
    const sendOrders = () => page.send({ type: 'orderList', orderList: orderCount() });

    const start = async () => {
      const permissions = Object.values(await PermissionsUtils.checkPemziPermission());
      // One permission that isn't granted is enough to stop here, before the counter starts or the
      // setting changes.
      if (permissions.some((response) => response !== 'granted')) return;
      StepCounterModule.start();
      sendSteps();
      // Skips the call when the setting is already on, for example when the page is opened a
      // second time.
      if (!UserStore.userInfo.pushNotificationSetting?.[setting]) setRunning(true);
    };

    const createPermissionHandler =
      (requestPermission: () => Promise<PermissionResult>) => async () => {
        // The page is told the outcome only after the dialog has been answered. Anything but
        // 'granted' counts as a refusal.
        const isGranted = (await reenableResumeRefreshAfter(requestPermission())) === 'granted';
        page.send({ type: isGranted ? 'physicalPermissionAgree' : 'physicalPermissionNotGranted' });
      };
    const requestActivityPermission = createPermissionHandler(
      PermissionsUtils.requestPhysicalPermissionOnAndroid,
    );
    const requestMotionPermission = createPermissionHandler(
      PermissionsUtils.requestPhysicalPermissionOnIos,
    );

    const messages = {
      requestSteps: sendSteps,
      restartModule() {
        StepCounterModule.stop();
        StepCounterModule.start();
      },
      loadUserCoupon: () => UserStore.loadUserCoupons(),
      androidPhysicalPermission: requestActivityPermission,
      androidPhysicalPermissionWithNoSetting: requestActivityPermission,
      iosPhysicalPermission: requestMotionPermission,
      iosPhysicalPermissionWithNoSetting: requestMotionPermission,
      async androidNotiPermission() {
        const response = await requestNotificationPermission();
        // Only a refusal is reported. For other results the page gets no message.
        if (response === 'blocked' || response === 'denied')
          page.send({ type: 'notiPermissionDenied' });
      },
      androidNotiPermissionAgree: openAppSettings,
    } satisfies PageMessageHandlers;

    return { steps: () => latestSteps.current, sendSteps, sendOrders, start, messages };
  }, [page, current, setting, setRunning]);

  useEffect(() => {
    pedometer.start();
    // A reaction doesn't run for the initial value, so the page gets the orders here only when
    // their number changes. The returned disposer ends the reaction on cleanup.
    return reaction(orderCount, pedometer.sendOrders);
  }, [pedometer]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: sends each new step count to the page
  useEffect(pedometer.sendSteps, [steps]);

  return pedometer;
}
