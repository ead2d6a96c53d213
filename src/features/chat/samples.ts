import type { Samples, Stage } from '@test/samples';

const withOrder = ({ world }: Stage) => ({
  orderInfo: {
    order_id: 'JD2026030100018',
    status: '鉴定中',
    image: world.goods[0]?.front_pic.split(',')[0],
    brand_name: world.goods[0]?.brand.name,
    category_name: '箱包',
    shape: '图片鉴定',
    nick_name: '沈知远',
    phone: '13800000001',
  },
});

export const samples: Samples = {
  ServicePage: {
    order: { params: withOrder },
    sent: { params: withOrder, tap: ['发送订单'] },
    report: { tap: ['更多', '举报'] },
  },
};
