import { AppConfig, buildSettings } from '@/core/config';
import { randomString } from '@/core/format/text';
import { saveFile } from '@/core/media/album';
import { ToastBox } from '@/core/toast';
import { copyLink, copyUnmarked, linkPart } from '@/ui/share/link';
import { shareCard } from '@/ui/share/wechat';

/** The share sheet's entries, in their order. */
export const shareWays = { save: 6, chat: 0, moments: 1, copy: 3 } as const;

export const wallLink = (id: number) => `${AppConfig.htmlUrl}/pages/share/honorWall?id=${btoa(String(id))}`;

export function shareWall(way: number, id: number) {
  if (way === shareWays.copy) return copyUnmarked(wallLink(id));
  const card = { webpageUrl: wallLink(id), title: '荣誉墙', thumbImageUrl: buildSettings.honorWallCard };
  return shareCard('web', { ...card, description: randomString() }, { scene: way });
}

/** Shares the page that shows a certificate's picture or a poster. */
export function sharePicture(way: number, url: string, name = '') {
  const webpageUrl = `${AppConfig.htmlUrl}/pages/share/other?address_url=Tabbar&imgUrl=${linkPart(url)}`;
  if (way === shareWays.copy) return copyLink(webpageUrl);
  const title = name.slice(0, 30);
  const card = { webpageUrl, title: title || '荣誉证书', thumbImageUrl: url, description: title || randomString() };
  return shareCard('web', card, { scene: way });
}

export async function saveCertificate(url: string) {
  ToastBox.show((await saveFile(url)) ? '图片保存成功' : '保存图片失败，请开启相册权限重试');
}
