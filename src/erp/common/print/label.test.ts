import { formatPrintParams, labelLayout, type PrintParams, readPrintableFields } from './label';

const goods = {
  stock_code: 'VQ100101',
  goods_title: '中号菱格\r\n链条包',
  degree: 990,
  peer_price: 1050,
  retail_price: 123456,
  accessories: [{ name: '盒子' }, { name: '保卡' }],
  customer: { name: '杭州西湖文化广场寄卖行' },
};

const linesOf = (params: PrintParams, fields: object, shop_type = 0) =>
  labelLayout(params, readPrintableFields(JSON.stringify(fields), shop_type))
    .filter(({ x }) => x === 100)
    .map(({ y, text }) => `${y} ${text}`);

const all = { degree: 1, peer_price: 1, shop_name: 1, retail_price: 1, accessories: 1 };
const grade = '80 成色：99新/S级';

test.each([
  ['an ordinary shop', all, 0, [grade, '104 同行价：10.5', '128 零售价：1234.56', '152 盒子、保卡']],
  ['a consignment shop', all, 3, [grade, '104 商家：杭州西湖文化广场', '128 零售价：1234.56', '152 盒子、保卡']],
  ['a consignment shop that never chose', {}, 3, ['80 商家：杭州西湖文化广场']],
  ['a consignment shop without the seller', { shop_name: 0 }, 3, []],
  ['accessories alone', { accessories: 1 }, 0, ['104 盒子、保卡']],
  ['no retail price', { degree: 1, accessories: 1 }, 0, [grade, '128 盒子、保卡']],
])('the lines of a label: %s', (_, fields, shop_type, lines) => {
  expect(linesOf(formatPrintParams(goods), fields, shop_type)).toEqual(lines);
});

test('every label has the title, the code and its text', () => {
  const elements = labelLayout(formatPrintParams(goods), readPrintableFields('{"degree"', undefined));
  expect(elements.map(({ type, text, y }) => [type, text, y])).toEqual([
    ['0', '中号菱格链条包', 15],
    ['0', 'VQ100101', 180],
    ['1', 'VQ100101', 80],
  ]);
});

test('missing values and hidden prices are no wrong numbers', () => {
  const hidden = formatPrintParams({ goods_title: '', stock_code: 'A', peer_price: '-', degree: 0 });
  expect(linesOf(hidden, all)).toEqual(['80 成色：', '104 同行价：-', '128 零售价：0', '152 ']);
});

test('prices that a screen hands over are yuan already', () => {
  const given = { title: '', stock_code: 'A', peer_price: 24800, retail_price: '-' };
  expect(linesOf(given, { peer_price: 1, retail_price: 1 })).toEqual(['80 同行价：24800', '104 零售价：-']);
});

test('texts that the server leaves null stay empty', () => {
  const bare = { ...goods, goods_title: null, accessories: null, customer: { name: null } } as never;
  const texts = labelLayout(formatPrintParams(bare), { shop_name: 1, accessories: 1 }).map(({ text }) => text);
  expect(texts).toEqual(['', 'VQ100101', 'VQ100101', '商家：', '']);
});
