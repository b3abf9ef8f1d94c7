/*
 * Answers requests that web pages make by name, using the app's stores, the device storage and the
 * phone's dialogs. Simple setters hand a payload field straight to a store, and getters wrap a
 * store value in { success, data }. Handlers that wait for the device or compute a result are
 * passed through answered instead. Choosing a profile picture spans several requests:
 * startProfileImageProcess switches two flags in UserStore on, selectSingleImage opens the picker,
 * and endProfileImageProcess switches the flags off again.
 */
import { OfferwallAdManager } from '../../ads/OfferwallAdManager';
import { generateOnelink } from '../../links/attributionLinks';
import { TabBarStore } from '../../navigation/TabBarStore';
import { openAppSettings } from '../../platform/links';
import { PermissionsUtils } from '../../platform/PermissionsUtils';
import type { PickerOptions } from '../../platform/picturePicker';
import { shareText } from '../../platform/shareSheet';
import { readStored, removeStored, writeStored } from '../../platform/storage';
import { GameStore } from '../../stores/GameStore';
import { ItemStore } from '../../stores/ItemStore';
import { ModalStore } from '../../stores/ModalStore';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { showChosenPhoto } from '../../stores/user/ownPhoto';
import type { BridgeHandlers } from '../../webview/createBaseNativeBridge';
import { answered } from './answered';
import { readAll } from './deviceStore';
import { handleAlert } from './handleAlert';
import { handleOpenInAppBrowser } from './handleOpenInAppBrowser';
import { handleGetPrePayAndInDeliveryOrderCounts, handleTeamGatheringOrders } from './userOrders';

/** While a page lets the user choose a picture, coming back to the application reloads nothing. */
const setChoosingPicture = (isChoosing: boolean) => {
  // The two flags belong together, and a page has to send endProfileImageProcess even when the
  // user picks nothing, because selectSingleImage doesn't switch them off.
  UserStore.setIsBackgroundForNecessaryUtils(isChoosing);
  UserStore.setIsLoadingBlocked(isChoosing);
};

/** What pages ask of the device and of the stores, which is the same from every screen. */
export const storeHandlers: BridgeHandlers = {
  // Does nothing, so a page can send this request without any effect.
  setNavigateStyle: () => {},
  setUserProperties: ({ properties }) => UserStore.setUserProperties(properties),
  // The modal gets its type and clickRoute from the page, while visible is fixed here, so a page
  // can open this modal but not close it with this request.
  showLoginModal: ({ type, clickRoute }) =>
    ModalStore.setLoginModalState({ visible: true, type, clickRoute }),
  showOnboardingQuestModal: ({ clickRoute }) =>
    ModalStore.setOnboardingQuestModalState({ visible: true, clickRoute }),
  setTabBarVisible: answered(({ visible }) => TabBarStore.setVisible(visible)),
  // Starts the upload without returning its result, so the page can't tell from the answer whether
  // it worked.
  uploadUserUsage: ({ screen }) => {
    UserStore.uploadUserUsage(screen);
  },
  getAccumulatedPoints: () => ({
    success: true,
    data: { accumulatedPoints: UserStore.accumulatedPoints },
  }),
  // Reports the flag that setChoosingPicture sets, so it is true between the start and the end of
  // a picture choice.
  getIsBackgroundForNecessaryUtils: () => ({
    success: true,
    data: { isBackground: UserStore.isBackgroundForNecessaryUtils },
  }),

  // The cart and the user's orders
  setCurrentUserOrdersList: ({ orderList }) => {
    // Reset before storing: in the opposite order, the reset could act on the new list.
    OrderStore.resetItemInfo();
    OrderStore.setCurrentUserOrdersList(orderList);
  },
  getPrePayAndInDeliveryOrderCounts: answered(handleGetPrePayAndInDeliveryOrderCounts),
  getTeamGatheringOrders: answered(handleTeamGatheringOrders),

  // Where the user comes from
  setTenMinDealState: ({ state }) => ItemStore.setTenMinDealState(state),
  setVisitId: ({ visitId }) => ItemStore.setVisitId(visitId),
  // The store calls this value visitLeftType, but pages send and receive it as leftType. Keep that
  // name in both handlers.
  setItemVisitLeftType: ({ leftType }) => ItemStore.setVisitLeftType(leftType),
  getItemVisitLeftType: () => ({ success: true, data: { leftType: ItemStore.visitLeftType } }),
  getJourneyBlock: () => ({ success: true, data: { journeyBlock: ItemStore.journeyBlock } }),
  getItemPayload: () => ({ success: true, data: { itemPayload: ItemStore.itemPayload } }),
  setPreviousIsFromSettingBlockFlag: ({ flag }) =>
    ItemStore.setPreviousIsFromSettingBlockFlag(flag),
  setPreviousIsFrom: ({ previousIsFrom }) => ItemStore.setPreviousIsFrom(previousIsFrom),
  // Turns the named fields into positional arguments, so their order must match the store's
  // method.
  setDebuggingAlertInfo: ({ isOn, alertMessage }) =>
    ItemStore.setDebuggingAlertInfo(isOn, alertMessage),
  // Returns the item type directly as data, so a page reads data and not a field inside it.
  getGrovioItemType: () => ({ success: true, data: GameStore.grovioItemType }),
  setGrovioKey: ({ key }) => UserStore.setGrovioKey(key),

  // What the device keeps
  storage_getItem: answered(({ key }) => readStored(key)),
  storage_multiGet: answered(({ keys }) => readAll(keys)),
  storage_setItem: answered(({ key, value }) => writeStored(key, value)),
  storage_removeItem: answered(({ key }) => removeStored(key)),

  // The phone and what it can open
  getOfferwallAdIdInfo: answered(OfferwallAdManager.getAdId),
  alert: answered(handleAlert),
  createShareLink: answered(async ({ params, title, description, imageUrl, fallbackUrl }) => ({
    link: await generateOnelink({
      deepLinkParams: params,
      title,
      description,
      imageUrl,
      webUrl: fallbackUrl,
    }),
  })),
  share: answered(async ({ content }) => {
    const { title, message, url } = content;
    // Joins only the parts that have text: a message and a url give two lines, and a url alone
    // gives one line without a leading newline. The title is passed separately and is not part of
    // the text.
    const isShared = await shareText([message, url].filter(Boolean).join('\n'), title);
    // A false result from shareText is reported to the page as a dismissal, not as an error.
    return { action: isShared ? 'sharedAction' : 'dismissedAction' };
  }, 'something went wrong'),
  openInAppBrowser: ({ url }) => {
    // A request without a url is ignored. Otherwise the browser opens in the background, and its
    // failures are handled inside the called function.
    if (url) handleOpenInAppBrowser(url);
  },
  openSettings: answered(openAppSettings),
  startProfileImageProcess: answered(() => setChoosingPicture(true)),
  endProfileImageProcess: answered(() => setChoosingPicture(false)),
  checkAndroidImageLibraryPermission: answered(PermissionsUtils.checkAndroidImageLibraryPermission),
  requestImageLibraryPermission: answered(
    async () => (await PermissionsUtils.requestImageLibraryPermission()).permission,
  ),
  selectSingleImage: answered(async (options?: PickerOptions) => {
    const image = await PermissionsUtils.selectSingleImage(options);
    // Shows the picture in the app right after the choice, before the page gets its answer.
    if (image) showChosenPhoto(image.sourceUri);
    // Gives the page null when nothing was chosen, because undefined can't be written as JSON.
    return image ?? null;
  }),
};
