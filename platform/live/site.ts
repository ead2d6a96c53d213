/*
 * Builds what people see of a session outside the app: a web page that leads into the app, and a
 * poster with the address of that page. Both look the room up through `findRoom`, so an overdue
 * session has lapsed before it is drawn.
 */
import { html } from 'hono/html';
import { liveStatus } from '@/core/codes/live';
import type { Pages } from '../h5/parts';
import { drawShopPoster } from '../h5/poster';
import { picture } from '../pictures';
import { settings } from '../settings';
import { shopById } from '../standing';
import type { World } from '../world';
import { findRoom } from './records';

export const livePages: Pages = {
  '/pages/live/index': ({ query: { id, username }, world }) => {
    const room = findRoom(world, id);
    // An unknown id and a session below `announced` get the same page, so a refused or unreviewed
    // one isn't described.
    if (!room || room.broad_status < liveStatus.announced)
      return { title: 'Velquor直播', body: html`<p class="empty">直播已结束</p>` };
    return {
      title: 'Velquor直播',
      body: html`<section>${username ? html`<p>${username} 分享给你</p>` : ''}
        <img class="cover" src="${room.broad_img}" alt="">
        <h1>${room.desc}</h1>
        <p>${shopById(world, room.shop_id).shop_name} · ${room.broad_status === liveStatus.onAir ? '直播中' : room.broad_start_time}</p>
        <a class="button" href="tosvi://LivePlayerListView?selectedRoomID=${room.id}">在 App 中观看</a></section>`,
    };
  },
};

export function drawLivePoster(world: World, id?: string) {
  const room = findRoom(world, id);
  // An unknown id still yields a picture, drawn without text.
  if (!room) return picture('');
  const { shop_name } = shopById(world, room.shop_id);
  const address = `${settings.htmlUrl}/pages/live/index?id=${room.id}`;
  return drawShopPoster({ shop_name, introduction: room.desc }, shop_name, address, '直播间');
}
