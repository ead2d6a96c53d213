import { useEffect, useEffectEvent, useState } from 'react';
import type { TextInputProps, TextInputSubmitEditingEvent } from 'react-native';

/**
 * What the keyboard's search or send key does. A busy phone reports the last letters and the key in one go, before it has
 * drawn the letters: the field's owner hears of the key after that, and so knows what stands in the field.
 */
export function useSubmitKey({ onSubmitEditing }: TextInputProps) {
  const [press, setPress] = useState<{ event: TextInputSubmitEditingEvent }>();
  const submit = useEffectEvent((event: TextInputSubmitEditingEvent) => onSubmitEditing?.(event));
  useEffect(() => {
    if (press) submit(press.event);
  }, [press]);
  return onSubmitEditing && { onSubmitEditing: (event: TextInputSubmitEditingEvent) => setPress({ event }) };
}
