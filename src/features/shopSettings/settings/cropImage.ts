import { getSize, type PixelSize } from '@/core/media/size';
import { isIOS } from '@/host/platform';
import { cutToCard } from '@/ui/share/picture';

/** The address of a cover, five to four. An iPhone measures the uploaded picture; when it can't, there is no cover. */
export async function cropImage(address: string, picked: PixelSize) {
  const size = isIOS() ? await getSize(address).catch(() => undefined) : picked;
  return size && cutToCard(address, size);
}
