import type { Samples, Stage } from '@test/samples';
import { getQuoteList, getSkuFind } from './api';

async function ownQuote({ ask }: Stage) {
  const [data] = (await ask(getQuoteList, {})).data;
  if (!data?.want_to_buy) throw new Error('The sample world has no quote.');
  return { item: data.want_to_buy, data };
}

export const samples: Samples = {
  CtcFindSku: {
    linked: {
      params: async ({ ask }) => ({
        item: encodeURIComponent(JSON.stringify((await ask(getSkuFind, { sort: 'desc' })).data[0])),
      }),
    },
    broken: { params: { item: '%7B%' } },
  },
  CtcFindWindow: { member: {}, other: { as: 'dealer' } },
  CtcFindDetail: { quoted: { params: { w_t_b_id: 4 } }, ended: { params: { w_t_b_id: 1 } } },
  CtcSelectSeries: { brand: { params: { id: 101, name: 'CORVELLE/珂薇尔' } } },
  CtcFindPublish: {
    empty: { params: { brand_id: 101, series_id: 1, brand_name: 'CORVELLE/珂薇尔', series_name: '小号菱格链条包' } },
  },
  CtcQuote: { edited: { params: ownQuote } },
  CtcQuoteDetail: { open: { params: ownQuote } },
};
