import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { checkInputNumber } from '@/core/format/input';
import { useInFront } from '@/core/navigation/useInFront';
import { dataOf } from '@/core/request/outcome';
import { isUnanswered } from '@/core/request/request';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { getBankName, getOrcBank, guessBankName } from '../api';
import type { useCardPhoto } from './useCardPhoto';

const noCard = { no: '', bank: '', bankNo: '' };
type Card = typeof noCard;

/** Milliseconds until a lost lookup is asked again. */
const lossPause = 3000;

const withBank = (no: string, found?: { bankName?: string; bankNo: string }): Card =>
  found?.bankName ? { no, bank: found.bankName, bankNo: found.bankNo } : { ...noCard, no };

/** A card's number, typed or read off a photo, and the bank that belongs to this very number. */
export function useBankCard(photo: ReturnType<typeof useCardPhoto>) {
  const [card, setCard] = useState(noCard);
  const [lost, setLost] = useState<{ no: string }>();
  const asked = useRef<{ no: string; answer: Promise<Card | undefined> }>(undefined);
  const needsBank = card.no.length > 15 && !card.bank;
  const isGuessing = useInFront() && needsBank;

  async function bankOf(no: string) {
    const reply = await succeed(getBankName({ card_no: no, loading: true }));
    return reply && withBank(no, reply.data);
  }
  const take = (found?: Card) => found?.bank && setCard((current) => (current.no === found.no ? found : current));

  /**
   * The card, with its bank if there is one: who types the number last taps the button before the answer comes. Nothing
   * where the bank can't be asked, of which the user has been told.
   */
  async function lookUp() {
    const { no } = card;
    if (!needsBank) return card;
    if (asked.current?.no !== no) asked.current = { no, answer: bankOf(no) };
    const found = await asked.current.answer;
    asked.current = undefined;
    take(found);
    return found;
  }

  const guess = useEffectEvent(async (no: string) => {
    const answer = guessBankName({ card_no: no });
    take(withBank(no, await dataOf(answer)));
    if (isUnanswered(await answer.catch((refusal: unknown) => refusal))) setLost({ no });
  });
  // The buttons of some forms wait for the bank, and a field isn't left by a tap on a button that is off.
  useEffect(() => {
    if (!isGuessing) return;
    const pause = setTimeout(() => guess(card.no), lost?.no === card.no ? lossPause : 600);
    return () => clearTimeout(pause);
  }, [isGuessing, card.no, lost]);

  async function recognise(image_src: string) {
    const no = (await succeed(getOrcBank({ image_src })))?.data?.data?.cardNumber;
    const found = no ? await bankOf(no) : undefined;
    setCard(found?.bank ? found : noCard);
  }

  return {
    ...card,
    lookUp,
    scan: () => photo.take('bank', recognise),
    type(no: string) {
      setCard((current) => (current.no === no ? current : { ...noCard, no }));
    },
  };
}

/** The two lines of a form for a bank card. */
export const BankCardRows = ({ card }: { card: ReturnType<typeof useBankCard> }) => (
  <>
    <TextRow
      label="银行卡号"
      placeholder="请输入银行卡卡号"
      keyboardType="number-pad"
      maxLength={19}
      clean={checkInputNumber}
      value={card.no}
      onChangeText={card.type}
      onBlur={card.lookUp}
      onSubmitEditing={card.lookUp}
    >
      <Touch label="识别银行卡" style={styles.scan} onPress={card.scan}>
        <Icon name="camera" color={colors.accent} />
      </Touch>
    </TextRow>
    <ChoiceRow label="开户银行" value={card.bank} placeholder="自动识别/无需填写" />
  </>
);

const styles = StyleSheet.create({
  scan: { width: scaleSizeW(80), height: scaleSizeW(80), alignItems: 'flex-end', justifyContent: 'center' },
});
