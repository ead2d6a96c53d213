import { useState } from 'react';
import { filterBankName, filterBankNo } from '@/core/format/text';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { ChoiceRow } from '@/ui/form/FormRow';
import { useRecord } from '@/ui/page/useRecord';
import { getBankList } from '../api';
import type { BankCard } from '../types';
import { isMain } from './rules';

/** The bank card that money is sent to, with the row that picks it. The main one stands in for a card that was unbound. */
export function useReceivingCard() {
  const page = usePage();
  const [card, setCard] = useState<BankCard>();
  useRecord({
    ask: () => getBankList(),
    read: ({ detailList }) => detailList ?? [],
    blank: [],
    onLoaded: (cards) =>
      setCard((held) => cards.find((one) => one.primaryAccount === held?.primaryAccount) ?? cards.find(isMain)),
    focus: true,
    isQuiet: true,
  });
  const cardText = card && `${filterBankName(card.bankName)} ${filterBankNo(card.primaryAccount)}`;
  const pick = () => skipPage(page, 'MyBank', { callBack: setCard });
  const cardRow = <ChoiceRow label="到账银行" value={cardText ?? ''} placeholder="请选择银行卡" onPress={pick} />;
  return { card, cardText, cardRow };
}
