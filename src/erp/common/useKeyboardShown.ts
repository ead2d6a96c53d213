import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** Is the phone's keyboard up? Forms then hide their bottom bar, which would cover the field. */
export function useKeyboardShown() {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setIsShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isShown;
}
