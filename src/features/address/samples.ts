/*
 * Sample states of the two address screens: a usual and an empty book, a blank form and one filled
 * for editing.
 */
import type { Samples } from '@test/samples';

export const samples: Samples = {
  AddressListView: { usual: {}, empty: { as: 'newcomer' } },
  AddAddressView: {
    added: {},
    edited: {
      params: {
        id: 1,
        username: '沈知远',
        userphone: '13800000001',
        province: '浙江省',
        city: '杭州市',
        area: '上城区',
        address: '湖滨路 28 号 2 楼',
        default: 1,
      },
    },
  },
};
