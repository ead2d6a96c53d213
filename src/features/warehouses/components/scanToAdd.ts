import { closePage, frontPage, skipPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import type { Reply } from '@/core/request/endpoint';
import { succeed } from '@/core/request/succeed';

/**
 * Scans a goods code and has the server look it up. `show` then puts the goods item's screen in the place of the
 * scanner; a code that is refused closes the scanner.
 */
export function scanToAdd(
  page: PageRef,
  check: (stock_code: string) => Promise<Reply<{ goods_id: number }>>,
  show: (scanner: PageRef, id: number) => void,
) {
  skipPage(page, 'ScanQRCode', {
    title: '请扫描商品编码',
    showText: true,
    goBack: false,
    callBack: async ({ code }) => {
      const scanner = frontPage();
      const id = (await succeed(check(code)))?.data?.goods_id;
      if (id) show(scanner, id);
      else closePage(scanner);
    },
  });
}
