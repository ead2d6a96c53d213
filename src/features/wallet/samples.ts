import { sampleOrder } from '@platform/trade/records';
import { cardsOf } from '@platform/wallet/records';
import type { Samples } from '@test/samples';

export const samples: Samples = {
  PayResult: { paid: { params: { type: 'success' } }, failed: { params: { type: 'error' } } },
  MyBank: { cards: {}, none: { as: 'newcomer' } },
  SetBank: { card: { params: ({ world }) => ({ data: cardsOf(world, 1)[0] as never }) } },
  CameraGuide: { front: { params: { type: 'front' } } },
  MyBalance: { bill: {}, withdrawals: { tap: ['提现记录'] }, empty: { as: 'newcomer' } },
  Withdraw: { form: {}, code: { tap: ['全部提现', '提现'] } },
  CompanyPayView: {
    handedIn: {
      params({ world }) {
        const { order_no, transfer } = sampleOrder(world, 'inReview');
        return { orderNo: order_no, files: transfer?.payment_doc, failureReason: '转账金额与订单金额不符' };
      },
    },
    refused: {
      params({ world }) {
        const { order_no, transfer } = sampleOrder(world, 'inReview');
        return { orderNo: order_no, files: transfer?.payment_doc, failureReason: '凭证模糊', cantEdit: true };
      },
    },
  },
};
