import { buildSettings, isDebug } from '@/core/config';
import { isDevServer } from '@/ui/share/wechat';
import { onlyAt, originOf } from '@/ui/web/guards';
import type { XianYuServiceConfig } from '../types';

const siteOf = (isTest: boolean) => (isTest ? buildSettings.xianyuBindSiteTest : buildSettings.xianyuBindSite);

/** Where the user grants access. The marketplace wants the nested addresses as they are, not encoded. */
export function authorizeUrl({ appid, is_authorize }: XianYuServiceConfig, isTest = isDevServer) {
  const pages = `${siteOf(isTest)}/index.html/#/pages/xianyu`;
  const { xianyuOpenSite, xianyuClientId, xianyuRelay, xianyuPartnerSite, xianyuPartnerSiteTest } = buildSettings;
  if (is_authorize !== 1) {
    const partner = isTest ? xianyuPartnerSiteTest : xianyuPartnerSite;
    return `${partner}/authorize?app_id=${appid}&pageType=h5&redirect_uri=${pages}/index`;
  }
  const query = `sp=xianyu&force_auth=true&response_type=code&view=wap&client_id=${xianyuClientId}`;
  return `${xianyuOpenSite}/authorize?${query}&redirect_uri=${xianyuRelay}/index.php?callback=${pages}/sync`;
}

const origin = originOf(siteOf(isDevServer));

/** The one origin whose pages get the session token; a release hands it over only by https. */
export const bindingOrigin = origin.startsWith('https://') || isDebug || buildSettings.standIns ? origin : undefined;

export const tokenScript = (appToken: string) =>
  bindingOrigin ? onlyAt(bindingOrigin, `window.appToken = ${JSON.stringify(appToken)}`) : 'true;';
