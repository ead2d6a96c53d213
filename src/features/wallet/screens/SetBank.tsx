import { StyleSheet, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { askUser } from '@/ui/dialog/askUser';
import { EmptyUrlUi } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { deleteBank, setDefaultBank } from '../api';
import { BankCardFace } from '../BankCardFace';

const actions = [
  { title: '解绑', kind: 'outlined', content: '是否解绑该银行卡？', confirmText: '确定解绑', call: deleteBank },
  {
    title: '设为主卡',
    kind: 'blue',
    content: '是否设置该银行卡为主卡？',
    confirmText: '确定设置',
    call: setDefaultBank,
  },
] as const;

/** One bank card: unbind it, or make it the main card. */
export default function SetBank({ route }: ScreenProps<'SetBank'>) {
  const card = route.params?.data;
  const page = usePage();
  const act = useLockFn(async (call: typeof deleteBank) => {
    if (card && (await succeed(call({ primaryAccount: card.primaryAccount, loading: true })))) closePage(page);
  });

  if (!card) return <PageFrame title="设置银行卡">{EmptyUrlUi('credit-card')}</PageFrame>;
  return (
    <PageFrame title="设置银行卡">
      <BankCardFace card={card} />
      <View style={styles.buttons}>
        {actions.map(({ title, kind, call, ...question }) => (
          <MainButton
            key={title}
            title={title}
            kind={kind}
            style={styles.button}
            onPress={() => askUser({ title: '提示', ...question, handleConfirm: () => act(call) })}
          />
        ))}
      </View>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: scaleSizeW(24), marginTop: scaleSizeW(48), marginHorizontal: scaleSizeW(28) },
  button: { flex: 1 },
});
