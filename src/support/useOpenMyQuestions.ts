import { useAppNavigation } from '../navigation/useAppNavigation';

/** Returns a function that opens the list of the user's questions. */
export function useOpenMyQuestions() {
  const navigation = useAppNavigation();
  return () => navigation.navigate('QuestionTabNavigator', { screen: '내 문의내역' });
}
