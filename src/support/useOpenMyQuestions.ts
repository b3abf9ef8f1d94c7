import { useAppNavigation } from '../navigation/useAppNavigation';

export function useOpenMyQuestions() {
  const navigation = useAppNavigation();
  return () => navigation.navigate('QuestionTabNavigator', { screen: '내 문의내역' });
}
