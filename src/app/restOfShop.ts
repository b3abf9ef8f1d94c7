// Everything that opens after the home, one line a screen or overlay. A screen is exported by the name of its route, an
// overlay by its name in `overlays.ts`; nothing else has to know of it. `npx biome check --write` puts the lines in order.
//
// This is the only file that is loaded later: what two such files share would be loaded at the start. Opening one
// screen runs that screen's code alone, as long as there are no statements here but `export … from`.

export { CheckInSignUpNudgeModal } from '../auth/CheckInSignUpNudgeModal';
export { LoginDetailInfoInputScreen } from '../auth/LoginDetailInfoInputScreen';
export { LoginPhoneAndAuthScreen } from '../auth/LoginPhoneAndAuthScreen';
export { LoginScreen } from '../auth/LoginScreen';
export { PedometerSignUpNudgeModal } from '../auth/PedometerSignUpNudgeModal';
export { SelfAuthenticationScreen } from '../auth/SelfAuthenticationScreen';
export { SignUpCouponPackModal } from '../auth/SignUpCouponPackModal';
export { SignUpNudgeBottomSheet } from '../auth/SignUpNudgeBottomSheet';
export { CategoryGatheredScreen } from '../categories/CategoryGatheredScreen';
export { LargeCategoryScreen } from '../categories/LargeCategoryScreen';
export { MediumCategoryTabNavigator, MediumCategoryTabNavigator as MainStackBMediumCategoryTabNavigator } from '../categories/MediumCategoryTabNavigator';
export { AddShippingAddress } from '../checkout/addresses/AddShippingAddress';
export { AddShippingAddressTwo } from '../checkout/addresses/AddShippingAddressTwo';
export { ShippingAddress } from '../checkout/addresses/ShippingAddress';
export { OrderMain } from '../checkout/OrderMain';
export { AddPayCard } from '../checkout/payment/AddPayCard';
export { KakaoPayScreen } from '../checkout/payment/KakaoPayScreen';
export { KakaoPayScreenForWebPay } from '../checkout/payment/KakaoPayScreenForWebPay';
export { Payment } from '../checkout/payment/Payment';
export { PaypleScreen } from '../checkout/payment/PaypleScreen';
export { CouponFloatingButton } from '../coupons/CouponFloatingButton';
export { NewMemberWelcome } from '../coupons/NewMemberWelcome';
export { BrandDealProductItemListRouter as BrandDealProductItemListScreen } from '../deals/brand/BrandDealProductItemListRouter';
export { BrandDealScreenV1 as BrandDealContentRouter, BrandDealScreenV1 as BrandDealScreen } from '../deals/brand/BrandDealScreenV1';
export { TenMinDealScreen } from '../deals/tenMinutes/TenMinDealScreen';
export { TimeDealScreen } from '../deals/time/TimeDealScreen';
export { AdBottomSheet } from '../home/AdBottomSheet';
export { ContentsTabScreen } from '../home/contents/ContentsTabScreen';
export { MainImageSheet } from '../home/imageSheet/MainImageSheet';
export { ImminentGatherScreen } from '../home/imminent/ImminentGatherScreen';
export { MainCImminentScreen } from '../home/imminent/MainCImminentScreen';
export { ReviewGatherScreen } from '../home/imminent/ReviewGatherScreen';
export { HomeSection } from '../home/sections/HomeSection';
export { WebEventPage } from '../hosts/event/WebEventPage';
export { WebScreen } from '../hosts/event/WebScreen';
export { WebScreenV2 } from '../hosts/event/WebScreenV2';
export { WebviewScreen } from '../hosts/WebviewScreen';
export { IncomingLinks } from '../links/IncomingLinks';
export { AppBrowsingRewardProvider } from '../missions/AppBrowsingRewardProvider';
export { GrovioPurchaseRewardIndicateButton } from '../missions/GrovioPurchaseRewardIndicateButton';
export { ShortsPurchaseRewardIndicateButton } from '../missions/ShortsPurchaseRewardIndicateButton';
export { MarketingConsent, MarketingPrivacy, PrivacyConsent, PrivacyPolicy, TermsofService } from '../myinfo/legalDocuments';
export { ModifyMyInfo } from '../myinfo/ModifyMyInfo';
export { MyInfoScreen as MainBMyInfoScreen } from '../myinfo/MyInfoScreen';
export { Settings } from '../myinfo/Settings';
export { MyInfoWebviewScreen } from '../myinfo/webPage/MyInfoWebviewScreen';
export { EndOrderScreen } from '../orders/finish/EndOrderScreen';
export { MyOrderListScreen } from '../orders/list/MyOrderListScreen';
export { OrderDetailScreen } from '../orders/list/OrderDetailScreen';
export { ProductDetailScreen, ProductDetailScreen as MainStackDItemScreen, prepareProductDetailScreen } from '../product/ProductDetailScreen';
export { SearchScreenRouter as MainStackCSearchScreen, SearchScreenRouter as SearchScreen } from '../search/SearchScreenRouter';
export { GlobalWebViewBottomSheet } from '../webview/sheet/GlobalWebViewBottomSheet';
export { NaverWebViewBottomSheet } from '../webview/sheet/NaverWebViewBottomSheet';
export { NonSignUpOnboardingScreen } from '../welcome/NonSignUpOnboardingScreen';
export { OnboardingQuestBottomSheet } from '../welcome/OnboardingQuestBottomSheet';
export { UserOnboardingFloating } from '../welcome/UserOnboardingFloating';
export { HeartScreen } from '../wishes/HeartScreen';
export { ItemOfUserScreen } from '../wishes/ItemOfUserScreen';
export { InAppToast } from './InAppToast';
