import { sampleEstimate } from '@platform/estimates/records';
import type { Samples, Stage } from '@test/samples';
import { submitPriceEstimateOrder } from './api';

type State = Parameters<typeof sampleEstimate>[1];

const detail = (state: State) => ({ params: ({ world }: Stage) => ({ orderNum: sampleEstimate(world, state).id }) });
const letter = (state: State) => ({ params: ({ world }: Stage) => ({ order_num: sampleEstimate(world, state).id }) });
const bags = { category_id: 1, category_name: '箱包', c_id: 1 };
const again = ({ world }: Stage) => ({
  ...bags,
  brand_id: 259,
  brand_name: 'OSTRELLE/奥瑟莉',
  orderId: sampleEstimate(world, 'official').id,
});

export const samples: Samples = {
  ValuationSelectBrand: { bags: { params: { categoryId: 1, categoryName: '箱包', cId: 1 } } },
  NewPriceEstimateView: {
    empty: { params: { ...bags, brand_id: 101, brand_name: 'CORVELLE/珂薇尔' } },
    again: { params: again },
  },
  PriceEstimateResultView: {
    waiting: detail('waiting'),
    range: detail('range'),
    refused: detail('refused'),
    asked: detail('asked'),
    closed: detail('closed'),
    unpaid: {
      params: async ({ ask }) => ({
        orderNum: (await ask(submitPriceEstimateOrder, { category_id: 1, brand_id: 101, degree: '990' })).order_id,
      }),
    },
  },
  Pricetificationresult: { range: letter('range'), refused: letter('refused') },
  PriceEstimateListView: { estimates: {}, bids: { params: { type: 'bid' }, hollow: true } },
  AddPhoto: { asked: { params: ({ world }) => ({ order_num: sampleEstimate(world, 'asked').order_number }) } },
  PriceEstimateMsgPage: {
    asked: {
      params({ world }) {
        const { order_number, valuation_merchant } = sampleEstimate(world, 'asked');
        return { orderNum: order_number, valuation_merchant };
      },
    },
  },
  AllSizeView: { chosen: { params: { chooseSize: { name_en: '25' } } } },
  SizeColorView: { color: { params: { type: 2 } } },
};
