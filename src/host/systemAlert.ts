import { Alert, Platform } from 'react-native';
import { ask } from './question';

/** The system's alert with its single default button. React Native's own does nothing in a browser. */
export function systemAlert(title: string) {
  if (Platform.OS === 'web') ask({ title, buttons: ['确定'], cancel: 0 });
  else Alert.alert(title);
}
