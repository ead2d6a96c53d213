/*
 * Presses the back key with a screen in front or covered and its panel open or closed, and records
 * whose handler ran; this `addListener` never calls anyone, so a change of focus is noticed only
 * by drawing again.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { DeviceEventEmitter } from 'react-native';
import { useBackKey } from './useBackKey';

function Guarded({ onBack, children }: { onBack: () => void; children?: ReactNode }) {
  useBackKey(onBack);
  return children;
}

test('a covered screen hears no back key, and once it is back its open panel is still asked first', async () => {
  const asked: string[] = [];
  let isFocused = true;
  const navigation = { isFocused: () => isFocused, addListener: () => () => undefined };
  const page = (hasPanel: boolean) => (
    <NavigationContext value={navigation as never}>
      <Guarded onBack={() => asked.push('screen')}>
        {hasPanel && <Guarded onBack={() => asked.push('panel')} />}
      </Guarded>
    </NavigationContext>
  );
  // The screen is drawn without its panel first, so that its handler is the older one. Drawn
  // together, the panel's effect would run before its parent's, and the screen would be asked
  // first.
  await render(page(false));
  for (const [isInFront, hasPanel] of [
    [true, true],
    [false, true],
    [true, true],
    [true, false],
  ] as const) {
    isFocused = isInFront;
    await screen.rerender(page(hasPanel));
    await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  }
  expect(asked).toEqual(['panel', 'panel', 'screen']);
});
