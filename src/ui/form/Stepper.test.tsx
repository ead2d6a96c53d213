import { render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';
import { Stepper } from './Stepper';

function Count({ onLimit }: { onLimit?: (bound: string) => void }) {
  const [value, setValue] = useState(1);
  return <Stepper value={value} max={2} onChange={setValue} onLimit={onLimit} />;
}

const tap = (name: string) => userEvent.press(screen.getByRole('button', { name }));

test('the count stays within its bounds, and a screen that asks hears of them', async () => {
  const onLimit = jest.fn();
  await render(<Count onLimit={onLimit} />);
  for (const name of ['减少', '增加', '增加']) await tap(name);
  expect(screen.getByText('2')).toBeOnTheScreen();
  expect(onLimit.mock.calls).toEqual([['min'], ['max']]);

  await screen.rerender(<Count />);
  expect(screen.getByRole('button', { name: '增加' })).toBeDisabled();
});
