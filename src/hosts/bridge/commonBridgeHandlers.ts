/*
 * Maps the names of web page requests to functions that read or change the app's stores, the
 * device storage and the phone's dialogs. A handler takes the request's payload as one object and
 * passes its fields on. Getters of store values build their { success, data } result themselves,
 * while other handlers with a result go through withResponse. A page that lets the user pick a
 * profile photo sends startProfileImageProcess before selectSingleImage and endProfileImageProcess
 * after it, because the flags they switch hold off reloads.
 */
import { OfferwallAdManager } from '../../ads/OfferwallAdManager';
import { generateOnelink } from '../../links/attributionLinks';
import { TabBarStore } from '../../navigation/TabBarStore';
import { openAppSettings } from '../../platform/links';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import type { PickerOptions } from '../../platform/photoPicker';
import { shareText } from '../../platform/shareSheet';
import { readStored, removeStored, writeStored } from '../../platform/storage';
import { GameStore } from '../../stores/GameStore';
import { ItemStore } from '../../stores/ItemStore';
import { ModalStore } from '../../stores/ModalStore';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { previewProfilePhoto } from '../../stores/user/profilePhoto';
import type { BridgeHandlers } from '../../webview/createBaseNativeBridge';
import { handleAlert } from './handleAlert';
import { handleOpenInAppBrowser } from './handleOpenInAppBrowser';
import { readStoredValues } from './handleStorageMessage';
import { handleGetPrePayAndInDeliveryOrderCounts, handleTeamGatheringOrders } from './userOrders';
import { withResponse } from './withResponse';

/** Prevents reloads when the user returns to the app from the photo picker. */
const setChoosingPicture = (isChoosing: boolean) => {
  // Both flags change together. Here only endProfileImageProcess sets them back to false, so each
  // start needs its end.
  UserStore.setIsBackgroundForNecessaryUtils(isChoosing);
  UserStore.setIsLoadingBlocked(isChoosing);
};

/** Handlers for requests from web pages, the same on every screen. */
export const commonBridgeHandlers: BridgeHandlers = {
  // Accepts the request and does nothing.
  setNavigateStyle: () => {},
  // Like the other handlers that destructure their argument, this one needs an object and would
  // throw on undefined. The field names are the contract with the web pages, so renaming one
  // breaks the pages that send it.
  setUserProperties: ({ properties }) => UserStore.setUserProperties(properties),
  showLoginModal: ({ type, clickRoute }) =>
    ModalStore.setLoginModalState({ visible: true, type, clickRoute }),
  showOnboardingQuestModal: ({ clickRoute }) =>
    ModalStore.setOnboardingQuestModalState({ visible: true, clickRoute }),
  setTabBarVisible: withResponse(({ visible }) => TabBarStore.setVisible(visible)),
  // The braces drop the result of the upload, so the page gets no value from it.
  uploadUserUsage: ({ screen }) => {
    UserStore.uploadUserUsage(screen);
  },
  getAccumulatedPoints: () => ({
    success: true,
    data: { accumulatedPoints: UserStore.accumulatedPoints },
  }),
  // Tells the page about the first of the two flags that setChoosingPicture switches.
  getIsBackgroundForNecessaryUtils: () => ({
    success: true,
    data: { isBackground: UserStore.isBackgroundForNecessaryUtils },
  }),

  setCurrentUserOrdersList: ({ orderList }) => {
    // The reset comes first, so it can't affect the list that the next line stores.
    OrderStore.resetItemInfo();
    OrderStore.setCurrentUserOrdersList(orderList);
  },
  getPrePayAndInDeliveryOrderCounts: withResponse(handleGetPrePayAndInDeliveryOrderCounts),
  getTeamGatheringOrders: withResponse(handleTeamGatheringOrders),

  setTenMinDealState: ({ state }) => ItemStore.setTenMinDealState(state),
  setVisitId: ({ visitId }) => ItemStore.setVisitId(visitId),
  setItemVisitLeftType: ({ leftType }) => ItemStore.setVisitLeftType(leftType),
  // Uses the same field name, leftType, as the setter above, so a page can read back what it sent.
  getItemVisitLeftType: () => ({ success: true, data: { leftType: ItemStore.visitLeftType } }),
  getJourneyBlock: () => ({ success: true, data: { journeyBlock: ItemStore.journeyBlock } }),
  getItemPayload: () => ({ success: true, data: { itemPayload: ItemStore.itemPayload } }),
  setPreviousIsFromSettingBlockFlag: ({ flag }) =>
    ItemStore.setPreviousIsFromSettingBlockFlag(flag),
  setPreviousIsFrom: ({ previousIsFrom }) => ItemStore.setPreviousIsFrom(previousIsFrom),
  setDebuggingAlertInfo: ({ isOn, alertMessage }) =>
    ItemStore.setDebuggingAlertInfo(isOn, alertMessage),
  // Here data is the item type itself, without a named field around it as in the getters above.
  getGrovioItemType: () => ({ success: true, data: GameStore.grovioItemType }),
  // The key goes to UserStore, although the item type above comes from GameStore.
  setGrovioKey: ({ key }) => UserStore.setGrovioKey(key),

  storage_getItem: withResponse(({ key }) => readStored(key)),
  storage_multiGet: withResponse(({ keys }) => readStoredValues(keys)),
  storage_setItem: withResponse(({ key, value }) => writeStored(key, value)),
  storage_removeItem: withResponse(({ key }) => removeStored(key)),

  getOfferwallAdIdInfo: withResponse(OfferwallAdManager.getAdId),
  alert: withResponse(handleAlert),
  createShareLink: withResponse(async ({ params, title, description, imageUrl, fallbackUrl }) => ({
    link: await generateOnelink({
      deepLinkParams: params,
      title,
      description,
      imageUrl,
      webUrl: fallbackUrl,
    }),
  })),
  share: withResponse(async ({ content }) => {
    const { title, message, url } = content;
    // Empty or missing parts are dropped before joining, so a url without a message doesn't start
    // with a newline. With both, the url stands on its own line below the message.
    const isShared = await shareText([message, url].filter(Boolean).join('\n'), title);
    return { action: isShared ? 'sharedAction' : 'dismissedAction' };
  }, 'something went wrong'),
  openInAppBrowser: ({ url }) => {
    // Not awaited: handleOpenInAppBrowser deals with its own failures, and the page gets no
    // result.
    if (url) handleOpenInAppBrowser(url);
  },
  openSettings: withResponse(openAppSettings),
  startProfileImageProcess: withResponse(() => setChoosingPicture(true)),
  endProfileImageProcess: withResponse(() => setChoosingPicture(false)),
  checkAndroidImageLibraryPermission: withResponse(
    PermissionsUtils.checkAndroidImageLibraryPermission,
  ),
  requestImageLibraryPermission: withResponse(
    async () => (await PermissionsUtils.requestImageLibraryPermission()).permission,
  ),
  selectSingleImage: withResponse(async (options?: PickerOptions) => {
    const image = await PermissionsUtils.selectSingleImage(options);
    // Runs only when the user picked an image, so a cancelled choice leaves the preview as it is.
    if (image) previewProfilePhoto(image.sourceUri);
    // JSON has no undefined, so a missing image becomes null.
    return image ?? null;
  }),
};
