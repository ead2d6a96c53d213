import { act, screen } from '@testing-library/react-native';

/** Holds codes before the open scanner; it hears all of them before it can draw anything. */
export async function scan(...codes: string[]) {
  const { onBarcodeScanned } = (await screen.findByTestId('camera')).props;
  await act(async () => {
    for (const data of codes) onBarcodeScanned({ nativeEvent: { type: 'qr', data } });
  });
}
