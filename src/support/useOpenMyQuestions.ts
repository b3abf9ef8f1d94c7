import { useAppNavigation } from '../navigation/useAppNavigation';

/** Shows the buyer what they have asked, with the question that they have just sent at the top. */
export function useOpenMyQuestions() {
  const navigation = useAppNavigation();
  return () => navigation.navigate('QuestionTabNavigator', { screen: '내 문의내역' });
}
