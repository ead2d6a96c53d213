import { uniqBy } from 'es-toolkit/array/uniqBy';
import { sumBy } from 'es-toolkit/math/sumBy';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { asRefusal, isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import type { ErpGoodsRecord, StaffRecord } from '@/erp/common/api';
import { piecesOf } from '@/erp/common/codes/StockUtil';
import { FormScroll, RowCard } from '@/erp/common/form/FormParts';
import { InputView } from '@/erp/common/form/InputView';
import { cardStyles } from '@/erp/common/list/cardParts';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { createInOrOutStockOrder, inOrOutStockScanCheck } from '../api';
import { actionBar } from '../components/IconAction';
import { RetailCard, TypeTag } from '../shared/cards';
import { useDraft } from '../transit/useDraft';

const kinds = {
  in: { word: '入库', movement_type: 1, draftKey: 'WearhouseInGoodsList' },
  out: { word: '出库', movement_type: 2, draftKey: 'WearhouseOutGoodsList' },
} as const;

const ask = (content: string, handleConfirm: () => unknown) => askUser({ title: '提示', content, handleConfirm });

/** Collects the goods that leave a warehouse, or come back into it, and sends them as one order. */
export default function MovementOrder({ route }: ScreenProps<'WearhouseInStock' | 'WearhouseOutStock'>) {
  const { w_id = '', callback } = route.params ?? {};
  const isIn = route.name === 'WearhouseInStock';
  const { word, movement_type, draftKey } = isIn ? kinds.in : kinds.out;
  const page = usePage();
  const [staff, setStaff] = useState<StaffRecord>();
  const [remark, setRemark] = useState('');
  const lookIn = `商品详情的流转记录（${word}）`;
  const [rows, changeRows] = useDraft(draftKey, w_id, lookIn);
  const send = useSendOnce(w_id);

  const append = (added: ErpGoodsRecord[]) => {
    const entered = added.map((row) => ({ ...row, entered_at: Date.now() }));
    changeRows((current) => uniqBy([...current, ...entered], ({ id }) => id));
  };
  const goSelectGoods = () =>
    skipPage(page, 'SelectGoodsListPage', {
      title: '选择商品',
      filter_goods_id: rows.map(({ id }) => id),
      w_id: isIn ? '0' : w_id,
      request_params: { in_stock_type: 2 },
      callback: append,
    });
  const scanAddGoods = () =>
    skipPage(page, 'ScanQRCode', {
      callBack: async ({ code }) => {
        const goods = (await succeed(inOrOutStockScanCheck({ w_id, stock_code: code, movement_type, loading: true })))
          ?.data?.goods_data;
        if (!goods) return;
        ToastBox.show(rows.some(({ id }) => id === goods.id) ? '请勿重复添加' : '添加成功');
        append([goods]);
      },
    });

  const createOrder = (apply_staff_id: number) => {
    const goods_data = rows.map((row) => ({ goods_code: row.goods_code, movement_num: piecesOf(row) }));
    const create = async () => {
      const order = { w_id, goods_data, apply_staff_id, remark, movement_type };
      const reply = await createInOrOutStockOrder({ ...order, loading: true });
      return isIn && isOk(reply) && !reply.data?.result ? asRefusal({ ...reply, message: '入库失败' }) : reply;
    };
    return send({
      call: create,
      lookIn,
      successToast: `${word}成功`,
      onDone: () => {
        changeRows(() => []);
        closePage(page);
        callback?.();
      },
    });
  };
  const submit = () => {
    if (!staff) return ToastBox.show('请选择申请人');
    if (rows.length === 0) return ToastBox.show(`请添加要${word}的商品`);
    ask(`是否确认${word}？`, () => createOrder(staff.id));
  };
  const removeItem = ({ id }: ErpGoodsRecord) =>
    ask('是否确认移除？', () => changeRows((current) => current.filter((row) => row.id !== id)));

  return (
    <PageFrame isForm title={`仓库${word}`} rightTitle={`确认${word}`} rightStyle={styles.confirm} rightAction={submit}>
      <FormScroll>
        <RowCard>
          <InputView
            required
            showLine
            mode={2}
            label="申请人"
            placeholder="请选择申请人"
            value={staff?.staff_name}
            onTapMore={() =>
              skipPage(page, 'selectGoodsCat', { type: 'staff', callBack: (_, chosen) => setStaff(chosen) })
            }
          />
          <InputView
            mode={3}
            label="备注"
            placeholder="请输入备注，非必填"
            maxLength={20}
            value={remark}
            onChangeText={setRemark}
          />
        </RowCard>
        {rows.map((row) => (
          <RetailCard
            key={row.id}
            goods={row}
            corner={
              <>
                <TypeTag hasPledge type={row.goods_type} />
                <TextLink isLarge text="移除" color={colors.danger} onPress={() => removeItem(row)} />
              </>
            }
          />
        ))}
        {rows.length === 0 && <EmptyUi3 msg="暂无商品信息" />}
      </FormScroll>
      <BottomBar style={actionBar}>
        <Text style={textStyles.value}>
          共<Text style={styles.total}> {sumBy(rows, piecesOf)} </Text>件
        </Text>
        <TextLink isLarge text="清空" onPress={() => ask('是否要清空已添加的商品？', () => changeRows(() => []))} />
        <View style={cardStyles.end}>
          <MainButton kind="outlined" title="选择商品" onPress={goSelectGoods} />
          <MainButton title="扫码添加" onPress={scanAddGoods} />
        </View>
      </BottomBar>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  confirm: { color: colors.accent, fontWeight: 'bold' },
  total: { ...textStyles.title, color: colors.price },
});
