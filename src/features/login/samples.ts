/*
 * Gives route params for pictures of the registration screens: one role choice, a seller and a
 * buyer.
 */
import type { Samples } from '@test/samples';

const account = { phone: '13700001234', callBack: async () => undefined };

export const samples: Samples = {
  SelectRole: { new: { params: account } },
  RegisterMessage: {
    seller: { params: { ...account, type: 1 } },
    buyer: { params: { ...account, type: 2 } },
  },
};
