import { renderScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { type } from '@test/user';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { getBaseMsg } from '@/core/api';
import type { RouteName } from '@/core/navigation/routes';
import { getGoodsList } from '@/features/liteStock/api';
import { getTradeGoodsList } from '@/features/market/api';
import { salesOrderList } from '@/features/sales/api';
import { Input } from './form/Input';
import { Touch } from './Touch';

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

const heard: string[] = [];

function People() {
  const [text, setText] = useState('');
  const tell = (what: string) => () => void heard.push(`${what} ${text}`);
  return (
    <>
      <Touch repeats label="plus" onPress={tell('plus')} />
      {!text.startsWith('end') && (
        <Input placeholder="name" value={text} onChangeText={setText} onBlur={tell('left')} />
      )}
      {text === '' && <Touch label="Anna" onPress={tell('Anna')} />}
    </>
  );
}

test('what follows the last letter in one go counts, in its order', async () => {
  await render(<People />);
  const { onChange, onBlur } = screen.getByPlaceholderText('name').props;
  const type = (text: string) => onChange({ nativeEvent: { text } });
  const tap = (view: ReturnType<typeof screen.getByText>) =>
    view.props.onClick({ nativeEvent: {}, stopPropagation() {} });
  const [plus, anna] = [screen.getByLabelText('plus'), screen.getByLabelText('Anna')];
  await act(async () => {
    type('B');
    onBlur({});
    for (const one of [plus, plus, anna]) tap(one);
  });
  expect(heard.splice(0)).toEqual(['left B', 'plus B', 'plus B', 'Anna ']);

  await act(async () => type('end'));
  // The keyboard may still report a word to the field that is gone.
  await act(async () => type('ends'));
  await act(async () => tap(plus));
  expect(heard).toEqual(['plus ends']);
});
