/*
 * Decides how the native stack presents its screens: common defaults, options for individual
 * screens, and IDs that tell form screens apart. An option function receives the entrance params
 * and whether the page allows the back gesture, and returns only the options that the screen sets
 * itself.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ParamsOf } from '../navigation/RouteParams';
import type { MainStackRoute } from '../navigation/routes';

type Options = NativeStackNavigationOptions;

/**
 * Read only by `WebviewScreen` and `VimzaScreen`; the other entries ignore what the caller passes.
 */
interface EntranceParams {
  animation?: Options['animation'];
  animationTypeForReplace?: Options['animationTypeForReplace'];
}

export const mainStackDefaults: Options = {
  headerShown: false,
  gestureEnabled: false,
  animation: 'slide_from_right',
};

/** Web pages can turn off the back gesture, but Android ignores this. */
const gestureFromPage = (_params: EntranceParams, gestureEnabled: boolean): Options => ({
  gestureEnabled,
});

/** No padding for the system bars, because the tabs add it themselves. */
const edgeToEdge = (): Options => ({ contentStyle: {} });

export const mainStackOptions: Partial<
  Record<MainStackRoute, (params: EntranceParams, pageAllowsGesture: boolean) => Options>
> = {
  MainBottomTabNavigator: edgeToEdge,
  MainStackAMainTabNavigator: edgeToEdge,
  // Turns on the back gesture, which the defaults turn off.
  ProductDetailScreen: () => ({ animation: 'ios_from_right', gestureEnabled: true }),
  // Leaves the key out if the param is missing, so that no `undefined` takes the place of another
  // value.
  WebviewScreen: ({ animationTypeForReplace }) =>
    animationTypeForReplace ? { animationTypeForReplace } : {},
  WebScreen: gestureFromPage,
  WebScreenV2: gestureFromPage,
  // Replacing a screen with this one looks like going back.
  CheckInSettingScreen: () => ({ animationTypeForReplace: 'pop' }),
  Jolvy: gestureFromPage,
  KeshoScreen: gestureFromPage,
  QuestionScreen: () => ({ headerShown: true, title: '문의 내역' }),
  FAQScreen: () => ({ headerShown: true, title: '자주 묻는 질문' }),
  ChannelTalkScreen: () => ({ headerShown: true, title: '주미보 고객센터' }),
  NonSignUpOnboardingScreen: () => ({ headerShown: true, title: '회원 혜택' }),
  TreasureHuntWeb: gestureFromPage,
  Drama: gestureFromPage,
  VimzaScreen: ({ animation = 'default', animationTypeForReplace = 'push' }) => ({
    presentation: 'card',
    animation,
    animationTypeForReplace,
  }),
};

/** Each order or product gets its own form screen, so that an unsent form keeps its text. */
export const getIdByFormScreen: {
  /**
   * Ties each function to the params of its own route. They are partial, so an ID can be
   * `undefined`.
   */
  [Name in MainStackRoute]?: (params: Partial<ParamsOf<Name>>) => string | undefined;
} = {
  AddItemQuestionScreen: ({ productId }) => productId,
  // Two orders with different `_id`s get two screens. Without `orderInfo`, the result is
  // `undefined` instead of an error.
  AddOrderQuestionScreen: ({ orderInfo }) => orderInfo?._id,
  ItemReportScreen: ({ itemInfo }) => itemInfo?._id,
  ModifyReviewScreen: ({ orderId }) => orderId,
  RefundApplication: ({ item }) => item?._id,
  WriteReviewScreen: ({ _id }) => _id,
};
