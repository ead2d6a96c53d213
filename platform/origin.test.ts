/*
 * Checks that devices which reach the platform under different host names each get addresses that
 * they can open. The helper signs in a user and sends signed requests straight to the platform
 * object, with no network between, so the base address in each request is all that tells one
 * device from another. One test sends a picture's address in and expects it back under the same
 * name; the other passes an address between two devices.
 */
import type { Endpoint } from '@/core/request/endpoint';
import { genSign, randomText } from '@/core/request/signature';
import { newsPath, sendMessage } from '@/features/chat/api';
import { AiIdentificationAction } from '@/features/recognition/api';
import { chatNameOf } from './chat/records';
import { platformItems } from './inbound/records';
import { platform } from './index';
import { currentWorld } from './server';
import { openSession } from './sessions';
import { settings } from './settings';

/**
 * The closing slash matters: the base is joined directly to paths, and it is swapped for the base
 * address in the settings.
 */
const viaPhone = 'http://192.168.1.5:8790/';
const viaTablet = 'http://laptop.local:8790/';

function deviceOf(userId: number, base: string) {
  const Authorization = `Bearer ${openSession({ userId, shopId: 101, staff: null }).token}`;
  return {
    async post<P extends object, R>({ path }: Endpoint<P, R>, params: NoInfer<P>): Promise<R> {
      // The signature covers the params and this stamp together, so the very same values must go
      // into the headers. The time is in whole seconds.
      const stamp = { noncestr: randomText(16), timestamp: Math.floor(Date.now() / 1000) };
      const scenestr = genSign({ ...params, ...stamp }, settings.signingKey);
      const headers = { ...stamp, timestamp: String(stamp.timestamp), scenestr, Authorization };
      const response = await platform.request(base + path, { method: 'POST', headers, body: JSON.stringify(params) });
      return (await response.json()).data;
    },
    news: async (after = '') =>
      (await platform.request(`${base}${newsPath}?after=${after}`, { headers: { Authorization } })).json(),
  };
}

test('a search by a sample picture from a phone finds its style', async () => {
  const phone = deviceOf(1, viaPhone);
  for (const { title, media } of platformItems(currentWorld()).slice(0, 3)) {
    // The records hold the settings' base address, so it is changed to the one that a phone would
    // send.
    const image_src = media.official_positive_images.replace(settings.baseUrl, viaPhone);
    const { data } = await phone.post(AiIdentificationAction, { image_src });
    expect(data?.[0]).toMatchObject({ title, media: { official_positive_images: image_src } });
  }
});

test('an address from one device reaches another under the name that it knows', async () => {
  const [phone, tablet] = [deviceOf(1, viaPhone), deviceOf(3, viaTablet)];
  // Taking the cursor before the message is sent makes the new message the first one in the later
  // answer.
  const { cursor } = await tablet.news();
  const body = { type: 'text', text: `${viaPhone}oss/media/a.jpg` } as const;
  await phone.post(sendMessage, { to: chatNameOf(3), client_id: 'a', body });
  expect((await tablet.news(cursor)).messages[0].body.text).toBe(`${viaTablet}oss/media/a.jpg`);
});
