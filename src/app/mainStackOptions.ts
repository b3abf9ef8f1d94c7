import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ParamsOf } from '../navigation/RouteParams';
import type { MainStackRoute } from '../navigation/routes';

type Options = NativeStackNavigationOptions;

/** What a route may be told about its own entrance. */
interface EntranceParams {
  animation?: Options['animation'];
  animationTypeForReplace?: Options['animationTypeForReplace'];
}

/** Holds for every route that names nothing else below. */
export const mainStackDefaults: Options = {
  headerShown: false,
  gestureEnabled: false,
  animation: 'slide_from_right',
};

/** Mini-services switch the back swipe off while their page needs the swipes itself. */
const gestureFromPage = (_params: EntranceParams, gestureEnabled: boolean): Options => ({
  gestureEnabled,
});

/** The tabs keep free of the system's bars themselves: short videos reach up to the top edge. */
const edgeToEdge = (): Options => ({ contentStyle: {} });

/** The options in which a route differs from the defaults. */
export const mainStackOptions: Partial<
  Record<MainStackRoute, (params: EntranceParams, pageAllowsGesture: boolean) => Options>
> = {
  MainBottomTabNavigator: edgeToEdge,
  MainStackAMainTabNavigator: edgeToEdge,
  ProductDetailScreen: () => ({ animation: 'ios_from_right', gestureEnabled: true }),
  WebviewScreen: ({ animationTypeForReplace }) =>
    animationTypeForReplace ? { animationTypeForReplace } : {},
  WebScreen: gestureFromPage,
  WebScreenV2: gestureFromPage,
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

/**
 * The id of what is written about on a form. For another order or product a form of its own opens: the one that is open
 * would change over, and lose what was written there.
 */
export const getIdByFormScreen: {
  [Name in MainStackRoute]?: (params: Partial<ParamsOf<Name>>) => string | undefined;
} = {
  AddItemQuestionScreen: ({ productId }) => productId,
  AddOrderQuestionScreen: ({ orderInfo }) => orderInfo?._id,
  ItemReportScreen: ({ itemInfo }) => itemInfo?._id,
  ModifyReviewScreen: ({ orderId }) => orderId,
  RefundApplication: ({ item }) => item?._id,
  WriteReviewScreen: ({ _id }) => _id,
};
