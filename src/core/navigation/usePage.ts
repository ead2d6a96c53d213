import { type NavigationProp, type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { PageRef } from './routes';

/** The screen that a widget stands on, as `skipPage`, `openPage` and `closePage` take it. */
export function usePage(): PageRef {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const route = useRoute();
  return { props: { navigation, route } };
}
