import { Alert, type AlertButton, type AlertOptions, Platform } from 'react-native';
import { ask } from './question';

/** The system's alert, by default with its own single button. React Native's does nothing in a browser. */
export async function systemAlert(title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) {
  if (Platform.OS !== 'web') return Alert.alert(title, message, buttons, options);
  const shown = buttons ?? [{ text: '确定' }];
  const index = await ask({ title, message, buttons: shown.map(({ text = '' }) => text), cancel: 0 });
  shown[index]?.onPress?.();
}
