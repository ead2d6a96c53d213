import type { UserAddress } from '@/features/address/types';
import { byId, records } from '../records';
import type { World } from '../world';

export interface Address extends UserAddress {
  user_id: number;
}

const samples: [user_id: number, name: string, phone: string, region: string, address: string][] = [
  [1, '沈知远', '13800000001', '浙江省 杭州市 上城区', '湖滨路 28 号 2 楼'],
  [
    1,
    '林小满',
    '13800000002',
    '浙江省 杭州市 余杭区',
    '文一西路 998 号海创园 5 幢 1203 室（云栖中古仓库，工作日 9 点至 18 点收件）',
  ],
  [1, '沈若琳', '13957100236', '上海市 上海市 徐汇区', '武康路 115 弄 6 号'],
  [2, '林小满', '13800000002', '浙江省 杭州市 拱墅区', '大关路 100 号 3 幢 502'],
  [3, '周予安', '13800000003', '江苏省 南京市 鼓楼区', '颐和路 21 号 301'],
  [5, '陆思齐', '13800000005', '四川省 成都市 武侯区', '科华北路 62 号 1805'],
  [6, '陈曼', '13800000006', '上海市 上海市 静安区', '愚园路 316 号'],
  [7, '蒋川', '13800000007', '四川省 成都市 锦江区', '大慈寺路 66 号'],
  [8, '黎晚棠', '13800000008', '广东省 广州市 天河区', '体育东路 108 号 1203'],
  [12, '叶青禾', '13800000012', '福建省 厦门市 思明区', '沙坡尾 60 号'],
];

export const addresses = records((): Address[] =>
  samples.map(([user_id, name, phone, region, address], index) => {
    const [province = '', city = '', area = ''] = region.split(' ');
    const is_default = Number(samples[index - 1]?.[0] !== user_id);
    return { id: index + 1, user_id, name, phone, province, city, area, address, is_default };
  }),
);

/** A user's book, the default address first. */
export const addressesOf = (world: World, userId: number) =>
  addresses(world)
    .filter(({ user_id }) => user_id === userId)
    .sort((one, other) => other.is_default - one.is_default);

/** An address of that user, or a refusal. */
export const ownAddress = (world: World, userId: number, id: number) =>
  byId(addressesOf(world, userId), id, '地址不存在');
