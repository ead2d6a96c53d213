import { useState } from 'react';
import { Text, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { isInFront } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isOk } from '@/core/request/outcome';
import { isUnanswered } from '@/core/request/request';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { cardStyles } from '@/erp/common/list/cardParts';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { CheckMark } from '@/ui/form/CheckMark';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { delConsignmentAccount, getConsignmentAccountList, setDefaultConsignmentAccount } from '../api';
import { AddAccountModal } from '../send/AddAccountModal';
import { AccountFacts } from '../send/payee';
import type { ConsignmentPayeeAccount } from '../types';

/** The accounts into which the chain pays the shop; the default one gets the money. */
export default function ConsignmentAccount() {
  const send = useSendOnce();
  const [sheet, setSheet] = useState<{ id?: number }>();
  const page = usePage();
  const pager = usePager<ConsignmentPayeeAccount>({ ask: getConsignmentAccountList });
  const old = pager.rows.find(({ id }) => id === sheet?.id);

  const mark = (id?: number) =>
    pager.setRows((rows) => rows.map((row) => ({ ...row, is_default: Number(row.id === id) })));

  const setDefault = useLockFn(async (id: number) => {
    const before = pager.rows.find(({ is_default }) => is_default)?.id;
    mark(id);
    const outcome = await setDefaultConsignmentAccount({ id }).catch((refusal: unknown) => refusal);
    if (isOk(outcome)) return;
    mark(before);
    // Without an answer only the server knows where it pays now.
    if (isUnanswered(outcome)) pager.refresh();
    else ToastBox.show('设置失败');
  });

  const remove = (id: number) =>
    askUser({
      title: '删除账号',
      content: '确定要删除该账号吗？',
      handleConfirm: () =>
        send({
          call: () => delConsignmentAccount({ id, loading: true }),
          isHarmless: true,
          successToast: '删除成功',
          onDone: () => pager.drop(id),
        }),
    });

  // The sheet sends the whole account: begun with what has been shown for a while, it would undo newer changes.
  const edit = useLockFn(async (id: number) => {
    await pager.refresh({ spinner: true });
    if (isInFront(page)) setSheet({ id });
  });

  // Also when nothing seems to be saved: after a lost answer the list tells what became of the account.
  const closeSheet = () => {
    setSheet(undefined);
    pager.refresh();
  };

  return (
    <PageFrame title="寄卖收款账号">
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <View style={cardStyles.card}>
            <AccountFacts account={item} />
            <View style={cardStyles.foot}>
              <Touch
                accessibilityRole="radio"
                aria-checked={Boolean(item.is_default)}
                hitSlop={scaleSizeW(20)}
                style={cardStyles.line}
                onPress={() => setDefault(item.id)}
              >
                <CheckMark isChecked={Boolean(item.is_default)} />
                <Text style={textStyles.value}>默认</Text>
              </Touch>
              {Boolean(item.is_default) && <Tag text="默认收款账号" />}
              <View style={cardStyles.end}>
                <MainButton isSmall kind="white" title="删除" onPress={() => remove(item.id)} />
                <MainButton isSmall kind="outlined" title="编辑" onPress={() => edit(item.id)} />
              </View>
            </View>
          </View>
        )}
      />
      <ButtonBar buttons={[{ title: '新增收款账号', onPress: () => setSheet({}) }]} />
      {sheet && (old || !sheet.id) && <AddAccountModal old={old} onClose={closeSheet} />}
    </PageFrame>
  );
}
