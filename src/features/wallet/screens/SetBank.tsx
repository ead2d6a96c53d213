/*
 * Shows the card handed over by the route with two buttons, each described by an entry in one
 * table. A tap asks the user first, and the confirmed action goes through `send`, which gets both
 * the request and a way to check its effect in a newly fetched card list. The page closes when the
 * action is done.
 */
import { StyleSheet, View } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { askUser } from '@/ui/dialog/askUser';
import { EmptyUrlUi } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useSendOnce } from '@/ui/useSendOnce';
import { deleteBank, getBankList, setDefaultBank } from '../api';
import { BankCardFace } from '../BankCardFace';
import { isMain } from '../shared/rules';
import type { BankCard } from '../types';

const actions = [
  {
    title: '解绑',
    kind: 'outlined',
    content: '是否解绑该银行卡？',
    confirmText: '确定解绑',
    call: deleteBank,
    // Unbinding has worked when the fresh list no longer holds the card.
    isDone: (card?: BankCard) => !card,
  },
  {
    title: '设为主卡',
    kind: 'blue',
    content: '是否设置该银行卡为主卡？',
    confirmText: '确定设置',
    call: setDefaultBank,
    // A card that is gone from the list doesn't count as made main.
    isDone: (card?: BankCard) => Boolean(card && isMain(card)),
  },
] as const;

/** One bank card: unbind it, or make it the main card. */
export default function SetBank({ route }: ScreenProps<'SetBank'>) {
  const card = route.params?.data;
  const page = usePage();
  const send = useSendOnce();

  // This return has to stay below the hooks, since React needs them to run in the same order on
  // each render.
  if (!card) return <PageFrame title="设置银行卡">{EmptyUrlUi('credit-card')}</PageFrame>;
  const { primaryAccount } = card;
  const act = ({ title, call, isDone }: (typeof actions)[number]) =>
    send({
      call: () => call({ primaryAccount, loading: true }),
      isHarmless: true,
      form: title,
      async find() {
        const cards = (await dataOf(getBankList()))?.detailList;
        // Without a list the result is undefined, which keeps "couldn't tell" apart from "not
        // done". An empty list does give an answer: the card is unbound, and it isn't the main
        // one.
        return cards && isDone(cards.find((one) => one.primaryAccount === primaryAccount));
      },
      onDone: () => closePage(page),
    });
  return (
    <PageFrame title="设置银行卡">
      <BankCardFace card={card} />
      <View style={styles.buttons}>
        {actions.map((action) => {
          const { title, kind, content, confirmText } = action;
          const ask = () => askUser({ title: '提示', content, confirmText, handleConfirm: () => act(action) });
          return <MainButton key={title} title={title} kind={kind} style={styles.button} onPress={ask} />;
        })}
      </View>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: scaleSizeW(24), marginTop: scaleSizeW(48), marginHorizontal: scaleSizeW(28) },
  button: { flex: 1 },
});
