import { endPages } from '@test/phone/domPage';
import { act, render, screen } from '@testing-library/react-native';
import { playSystem } from '@/host/platform';
import { Chart } from './Chart';

test.each(['android', 'ios'] as const)(
  'on %s a chart is drawn again when the phone has ended its page',
  async (system) => {
    playSystem(system);
    await render(<Chart data={[{ date: '2026-09-01', average_market_price: 4_600_000 }]} />);
    const days = await screen.findAllByText(/9/);
    await act(async () => endPages());
    expect(await screen.findAllByText(/9/)).toHaveLength(days.length);
  },
);
