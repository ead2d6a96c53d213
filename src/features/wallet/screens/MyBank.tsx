/*
 * Shows the user's bank cards in one list that serves two ends, told apart by whether the opener
 * passed a callback. With a callback, a tap hands the card back; without one, it leads to the
 * card's settings once the owner gate has let the user through. The button at the bottom opens the
 * form for a new card behind the same gate.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { ownerOnly } from '@/core/gates/account';
import { openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { EmptyUrlUi } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { getBankList } from '../api';
import { BankCardFace } from '../BankCardFace';
import { WarningBar } from '../shared/money';
import { isMain, mainFirst, staffText } from '../shared/rules';
import type { BankCard } from '../types';

const mainStays = '若要解绑主卡请先将其他银行卡设为主卡';

/** The user's bank cards, to manage them or to pick one. */
export default function MyBank({ route }: ScreenProps<'MyBank'>) {
  // Anything but a function counts as no callback, which leaves the screen in its managing mode.
  const callBack = typeof route.params?.callBack === 'function' ? route.params.callBack : undefined;
  const page = usePage();
  const handBack = useHandBack(callBack);
  const cards = useRecord({
    ask: () => getBankList(),
    // A missing list and an empty one both read as undefined. Otherwise the main card swaps with
    // the first: A, B, C with C as main becomes C, B, A.
    read: ({ detailList }) => (detailList?.length ? mainFirst(detailList) : undefined),
    focus: true,
  });

  async function choose(card: BankCard) {
    // Picking comes before the gate and the main card check, so neither applies to it.
    if (callBack) return handBack(card);
    if (!(await ownerOnly(staffText))) return;
    if (isMain(card)) ToastBox.show(mainStays);
    else openPage(page, 'SetBank', { data: card });
  }
  const add = async () => (await ownerOnly(staffText)) && openPage(page, 'AddBank');

  return (
    <PageFrame title="银行卡管理">
      <WarningBar text={`*${mainStays}`} />
      <ScrollView contentContainerStyle={styles.list}>
        <RecordView record={cards} empty={EmptyUrlUi('credit-card')}>
          {(list) =>
            list.map((card) => (
              <Touch key={card.id} onPress={() => choose(card)}>
                <BankCardFace card={card} />
              </Touch>
            ))
          }
        </RecordView>
      </ScrollView>
      <BottomBar>
        <MainButton title="添加银行卡" onPress={add} />
      </BottomBar>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ list: { flexGrow: 1, paddingBottom: scaleSizeW(24) } });
