import { renderScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { type } from '@test/user';
import { waitFor } from '@testing-library/react-native';
import { getBaseMsg } from '@/core/api';
import type { RouteName } from '@/core/navigation/routes';
import { getGoodsList } from '@/features/liteStock/api';
import { getTradeGoodsList } from '@/features/market/api';
import { salesOrderList } from '@/features/sales/api';

test.each<[RouteName, placeholder: string, endpoint: { path: string }, field: string]>([
  ['MyStockGoodsListView', '搜索商品标题', getGoodsList, 'goods_title'],
  ['SaleOrderListPage', '单号、商品名、客户名', salesOrderList, 'keyword'],
  ['FindGoods', '请输入关键词搜索', getTradeGoodsList, 'search'],
  ['CreditSearch', '请输入对方的微信号', getBaseMsg, 'wechat_account'],
])(
  '%s searches for what stands in its field, however fast the key follows',
  async (name, placeholder, endpoint, field) => {
    await renderScreen(name);
    const asked = watchRequests();
    for (const [key, word] of [
      ['链条', '链条'],
      ['包', '链条包'],
    ] as const) {
      await type(placeholder, key, { submitEditing: true });
      await waitFor(() => expect(asked(endpoint).at(-1)).toMatchObject({ [field]: word }));
    }
  },
);
