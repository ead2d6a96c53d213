/*
 * Turns prices into short amounts and opens what an entry of the home header names. openEntry
 * picks the link for the platform, then sorts it into a web page, a mini program or a screen of
 * the app. The care screen first has to pass the staff check, which openCare uses too.
 */
import { eventWithUserId } from '@/core/analytics';
import type { HomeEntryLink } from '@/core/api';
import { isDebug } from '@/core/config';
import { type Amount, isHiddenPrice, numberToTenThousands, toThousands } from '@/core/format/price';
import { ownerOnly } from '@/core/gates';
import { isWebAddress } from '@/core/links';
import { frontPage, goPage, openPage } from '@/core/navigation/navigation';
import { hasScreen } from '@/core/navigation/registry';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { isIOS } from '@/host/platform';
import { launchMini } from '@/ui/share/wechat';

/** Whole yuan, and from ten thousand on so many "万", cut after two places. */
export function formatNumber(fen: Amount) {
  if (isHiddenPrice(fen)) return fen;
  // A null counts as 0. 1,234,567 fen are 12,345.67 yuan, which show as 1.23万.
  const yuan = Math.trunc(Number(fen) || 0) / 100;
  return yuan < 10_000 ? toThousands(Math.floor(yuan)) : numberToTenThousands(yuan);
}

const mayUseCare = () => ownerOnly('当前用户为员工账号，无法进入养护');

export async function openCare(changeTemp: () => void) {
  // Read before the wait, so that openPage gets the page that was in front at the call, whatever
  // has come forward since.
  const page = frontPage();
  if (!(await mayUseCare())) return;
  OnceTap(() => {
    changeTemp();
    eventWithUserId('Conservatuib.Enter');
    openPage(page, 'ConservationHome');
  });
}

export async function openEntry({ ios_link, android_link }: HomeEntryLink) {
  const path = (isIOS() ? ios_link : android_link)?.trim();
  if (!path) return ToastBox.show('暂未开放，敬请期待');
  // The web container itself decides which pages get the session's token.
  if (isWebAddress(path)) return goPage('WebView', { url: path });
  // Web addresses have to be sorted out before this, since they may contain "/pages/" too.
  if (path.includes('/pages/')) return launchMini(path, isDebug);
  const page = frontPage();
  if (path === 'ConservationHome' && !(await mayUseCare())) return;
  if (path === 'BidCaseList') eventWithUserId('Bid.CaseList.Btn');
  OnceTap(() => (hasScreen(path) ? openPage(page, path) : ToastBox.show('暂未开放，敬请期待')));
}
