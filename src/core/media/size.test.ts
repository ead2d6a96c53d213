import { Image } from 'react-native';
import { getSize } from './size';

test('a picture is measured, or given up after ten seconds', async () => {
  jest.useFakeTimers();
  const measure = jest.spyOn(Image, 'getSize');
  measure.mockImplementation((_, onSize) => onSize?.(320, 240));
  expect(await getSize('/documents/a.jpg')).toEqual({ width: 320, height: 240 });
  expect(measure.mock.lastCall?.[0]).toBe('file:///documents/a.jpg');

  measure.mockImplementation((_, __, onError) => onError?.(new Error('No bitmap.')));
  await expect(getSize('https://cdn/broken.jpg')).rejects.toThrow('No bitmap.');

  measure.mockImplementation(() => undefined);
  const size = getSize('https://cdn/lost.jpg');
  jest.advanceTimersByTime(10000);
  await expect(size).rejects.toThrow();
});
