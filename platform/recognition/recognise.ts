import { sortBy } from 'es-toolkit';
import { platformItems } from '../inbound/records';
import { storedFile } from '../storage';
import type { World } from '../world';

/** The same number for the same picture, under whatever name it was uploaded. */
function fingerprint(address: string) {
  const bytes = storedFile(address)?.bytes;
  const content = bytes ? new Uint8Array(bytes).subarray(0, 50_000) : new TextEncoder().encode(address);
  return content.reduce((sum, byte) => (sum * 31 + byte) % 1_000_003, 0);
}

/** Nothing here looks at a picture: a sample shows its own style, any other picks one. Styles like that one follow. */
export function recognise(world: World, image_src: string, category_id?: number | null, brand_id?: number) {
  const [address = ''] = image_src.split('?');
  const items = platformItems(world).filter(
    (item) => (!category_id || item.category_id === Number(category_id)) && (!brand_id || item.brand_id === brand_id),
  );
  const shown = world.goods.find(({ front_pic }) => front_pic === address)?.goods_title;
  const best =
    items.find(({ title, media }) => title === shown || media.official_positive_images === address) ??
    items[fingerprint(address) % items.length];
  const distance = (item: (typeof items)[number]) =>
    [
      item === best,
      item.series_id === best?.series_id,
      item.brand_id === best?.brand_id,
      item.category_id === best?.category_id,
    ].filter((isSame) => !isSame).length;
  return sortBy(items, [distance])
    .slice(0, 8)
    .map((item, place) => ({ ...item, ai_score: (96 - place * 5) / 100 }));
}
