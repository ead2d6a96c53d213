import { nativeEmitter } from '../emitter';
import { allSize, hideUploadLoading, showUploadLoading, uploading } from './progress';

const tell = (currentSize: number, totalSize = 1_000_000) =>
  nativeEmitter.emit('uploadProgress', { currentSize, totalSize, speed: '1.50' });

afterEach(hideUploadLoading);

test('counts over the files of a batch, never back, and starts anew afterwards', () => {
  jest.useFakeTimers();
  tell(300_000);
  allSize.num = 2_000_000;
  showUploadLoading();
  expect(uploading()).toEqual({ visible: true, percentage: '0', speed: '0' });
  const seen = [500_000, 1_000_000, 400_000, 100_000].map((size) => {
    tell(size);
    return uploading().percentage;
  });
  expect(seen).toEqual(['25.00', '50.00', '70.00', '70.00']);

  expect(uploading().speed).toBe('1.50');
  jest.advanceTimersByTime(4000);
  expect(uploading().speed).toBe('0.00');

  hideUploadLoading();
  expect(allSize.num).toBe(0);
  expect(uploading()).toEqual({ visible: false, percentage: '0', speed: '0' });
  jest.useRealTimers();
});
