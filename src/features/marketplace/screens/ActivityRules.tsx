/*
 * Edits the automatic listing rule of one shop. The stored rule fills the form unless the user has
 * already changed it. Saving takes two steps: the server first counts the goods that the rule
 * selects, and only when the user confirms that number is the very same rule stored. After that
 * the form counts as saved and the record is loaded again, while switching off only changes the
 * status.
 */
import { unionBy } from 'es-toolkit/array/unionBy';
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { categoryIds } from '@/core/codes/categories';
import { GoodClassArray } from '@/core/grades';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { getWarehouseList } from '@/erp/common/api';
import { goodsTypeOptions, sourceOptions } from '@/erp/common/codes/erpGoodsConstants';
import { getCheckBrand } from '@/features/inbound/api';
import { getShopCategory } from '@/features/shopSettings/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow } from '@/ui/form/FormRow';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import {
  requestXianYuAutoSyncCancel,
  requestXianYuAutoSyncDetail,
  requestXianYuAutoSyncGc,
  requestXianYuAutoSyncSetting,
} from '../api';
import { Chips, Field, PriceFields, YuanInput } from '../rule/fields';
import { formOf, incompletePrice, priceSettingOf, ruleOf } from '../rule/form';
import { TimeModal } from '../rule/TimeModal';
import type { Option } from '../SelectModal';
import { type RuleList, ruleStatus, type XianYuAutoSyncSetting } from '../types';

/**
 * The first id here and the first of the payers below are the defaults that `formOf` fills in, so
 * they have to stay in step with it.
 */
const tradeRules = [
  { id: 'yhbOptional', name: '买家可选验货宝' },
  { id: 'yhbOnly', name: '只走验货宝' },
];
const payers = [
  { id: 'buyer', name: '买家承担' },
  { id: 'seller', name: '卖家承担' },
];
const foldedBrands = 6;

const rowsOf = ({ data }: { data?: Option[] }) => data ?? [];

/** Which goods the server lists on a bound shop by itself, when, and at what price. */
export default function ActivityRules({ route }: ScreenProps<'SetSyncShopRules'>) {
  const authorize_id = route.params?.authorize_id;
  const [maySeePeer] = usePermission('goods_peer_price');
  // Starts with the defaults of an empty rule. `saved` begins as the same value, so the form
  // counts as unchanged and the first load may fill it.
  const [form, setForm] = useSetState(formOf({}));
  /** The form as it was last loaded or saved. */
  const [saved, setSaved] = useState(form);
  const [moreBrand, setMoreBrand] = useState(false);
  const [isPickingTime, setIsPickingTime] = useState(false);
  const scroll = useRef<ScrollViewInstance>(null);
  // A ref and not state, as a new position needs no new render.
  const brandTop = useRef(0);

  // Compares by content, so undoing a change makes the form unchanged again. Order counts, though:
  // taking 1 out of 1, 2 and tapping it again gives 2, 1, which is a change.
  const isChanged = !isEqual(form, saved);
  const stored = useRecord({
    ask: () => requestXianYuAutoSyncDetail({ authorize_id }),
    blank: { authorize_id },
    onLoaded(rule) {
      // Input that was made while the answer was on its way wins over the stored rule.
      if (isChanged) return;
      setForm(formOf(rule));
      setSaved(formOf(rule));
    },
  });
  const goBack = useLeaveQuestion(isChanged);
  // Merged below with the ids that the rule names. The first entry of an id wins there, so a
  // listed warehouse keeps its real name and only the rest get the substitute.
  const warehouses = useRecord({
    ask: () => getWarehouseList({ page: 1, per_page: 9999, is_all: 1, status: 1 }),
    read: rowsOf,
    isQuiet: true,
  });
  // Those that aren't listed any more: the rule goes on naming them until they are taken out.
  const named = form.w_id.map((id) => ({ id, name: '已停用的仓库' }));
  const categories = useRecord({ ask: () => getShopCategory({ page: 1, per_page: 100 }), read: rowsOf, isQuiet: true });
  // Brands are offered for exactly one category. With none or several there is no id, so nothing
  // is asked and the brand card stays away.
  const category_id = form.category_id.length === 1 ? form.category_id[0] : undefined;
  const brands =
    useRecord({
      ask: category_id ? () => getCheckBrand({ page: 1, per_page: 9999, category_id, weighted_type: 1 }) : undefined,
      of: [category_id],
      read: rowsOf,
      isQuiet: true,
    }).data ?? [];

  // Builds the chips of one list of the rule, where a tap adds an id or takes it out. Any change
  // of the categories also empties the brands, as those were chosen for the former category and
  // would otherwise go on limiting the rule unseen.
  const chips = (list: RuleList, options: Option[] = []) => {
    const chosen = form[list];
    const toggle = (id: number) =>
      setForm({
        [list]: chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id],
        ...(list === 'category_id' && { brand_id: [] }),
      });
    return <Chips options={options} chosen={chosen} onPress={toggle} />;
  };
  const foldBrands = () => {
    setMoreBrand(!moreBrand);
    // `moreBrand` is still the value from before the tap, so this scrolls only when unfolding. The
    // delay lets the longer list be laid out first; otherwise the scroll could stop at the old end
    // of the page.
    if (!moreBrand) setTimeout(() => scroll.current?.scrollTo({ y: brandTop.current - 30 }), 100);
  };

  const page = usePage();
  // Shared by saving and switching off, so both go through the same guard.
  const send = useSendOnce(authorize_id);
  // Takes the counted rule instead of building a new one. `form` in here is from the same render
  // as that rule, so a chip tapped while the request runs still differs from `saved` and isn't
  // overwritten by the reload.
  const save = (rule: XianYuAutoSyncSetting) =>
    send({
      call: () => requestXianYuAutoSyncSetting({ ...rule, loading: true }),
      lookIn: '自动同步设置',
      isEdit: true,
      form: rule,
      successToast: '设置成功',
      onDone() {
        // What is saved is no input any more, however long the answer takes.
        setSaved(form);
        // Brings the new status, on which the button titles depend.
        stored.reload();
      },
    });
  const cancel = () =>
    send({
      call: () => requestXianYuAutoSyncCancel({ authorize_id, loading: true }),
      isHarmless: true,
      successToast: '自动同步已关闭',
      // The rule itself is unchanged on the server, so the new status is set here without loading
      // again.
      onDone: () => stored.change({ status: ruleStatus.off }),
    });
  const askToCancel = () =>
    askUser({
      title: '是否关闭自动同步？',
      content: '关闭后不再自动同步商品，已同步的商品不受影响',
      confirmText: '确定关闭',
      handleConfirm: cancel,
    });
  // False as well while nothing has loaded; the main button is disabled until then.
  const isRunning = stored.data?.status === ruleStatus.on;
  // Checks, counts and asks, but stores nothing. Each failed step ends it and leaves the form as
  // it is.
  const count = async () => {
    // What the rule leaves out counts for all, so it isn't sent before the choices have been there.
    if (!isSettled(warehouses, categories)) return ToastBox.show('正在获取仓库和类目，请稍后再试');
    const price = priceSettingOf(form, maySeePeer);
    if (!price) return ToastBox.show(incompletePrice);
    // This one object is both counted and saved, so the number that the user confirms belongs to
    // what is stored.
    const rule = ruleOf(authorize_id, form, price);
    const reply = await succeed(requestXianYuAutoSyncGc({ ...rule, loading: true }), page);
    if (!reply) return;
    askUser({
      title: '确认自动同步',
      content: `当前有 ${reply.data?.count ?? 0} 件商品符合规则，保存后将自动同步到闲鱼`,
      confirmColor: colors.accent,
      handleConfirm: () => save(rule),
    });
  };

  return (
    <PageFrame isForm title="自动同步设置" goBack={goBack}>
      <RecordView record={stored} also={[warehouses, categories]}>
        <ScrollView ref={scroll} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
          <FormCard title="闲鱼售价">
            <PriceFields form={form} maySeePeer={maySeePeer} onChange={setForm} />
          </FormCard>
          <FormCard title="交易设置">
            <Field label="交易规则">
              <Chips options={tradeRules} chosen={form.trade_rule} onPress={(trade_rule) => setForm({ trade_rule })} />
            </Field>
            <Field label="验货费用">
              <Chips options={payers} chosen={form.assume_rule} onPress={(assume_rule) => setForm({ assume_rule })} />
            </Field>
            <ChoiceRow
              label="同步时间"
              placeholder="请选择"
              value={form.expect_sync_time}
              onPress={() => setIsPickingTime(true)}
            />
          </FormCard>
          <FormCard title="同步范围" note="未选择的条件不作限制">
            <Field label="商品类型">{chips('goods_type', goodsTypeOptions)}</Field>
            <Field label="商品来源">{chips('source', sourceOptions)}</Field>
            <Field label="仓库">
              {chips('w_id', warehouses.data && unionBy(warehouses.data, named, ({ id }) => id))}
            </Field>
            <Field label="成色">{chips('degree', GoodClassArray)}</Field>
            <Field label="价格区间（元，0 为不限）">
              <YuanInput placeholder="最低价" value={form.price_min} onChange={(price_min) => setForm({ price_min })} />
              <Text style={textStyles.caption}>至</Text>
              <YuanInput placeholder="最高价" value={form.price_max} onChange={(price_max) => setForm({ price_max })} />
            </Field>
            <Field label="类目">
              {chips(
                'category_id',
                categories.data?.filter(({ id }) => id !== categoryIds.other),
              )}
            </Field>
          </FormCard>
          {/* Last, since the brands come only after a category is known or tapped. */}
          <View
            style={styles.brands}
            onLayout={({ nativeEvent }) => {
              // The position is relative to the parent. It serves as a scroll offset only while
              // this view is a direct child of the scroll content.
              brandTop.current = nativeEvent.layout.y;
            }}
          >
            {brands.length > 0 && (
              <FormCard title="品牌">
                <Field
                  label={form.brand_id.length > 0 ? `已选 ${form.brand_id.length} 个` : '不限品牌'}
                  end={
                    brands.length > foldedBrands && (
                      <Touch hitSlop={scaleSizeW(24)} onPress={foldBrands}>
                        <Text style={styles.link}>{moreBrand ? '收起' : '展开'}</Text>
                      </Touch>
                    )
                  }
                >
                  {chips('brand_id', moreBrand ? brands : brands.slice(0, foldedBrands))}
                </Field>
              </FormCard>
            )}
          </View>
        </ScrollView>
        <BottomBar style={styles.bar}>
          {isRunning && <MainButton kind="outlined" title="关闭自动同步" style={styles.button} onPress={askToCancel} />}
          <MainButton
            style={styles.button}
            title={isRunning ? '更新自动同步' : '开启自动同步'}
            disabled={!stored.hasLoaded}
            onPress={count}
          />
        </BottomBar>
      </RecordView>
      <TimeModal
        visible={isPickingTime}
        date={form.expect_sync_time}
        handleCancel={() => setIsPickingTime(false)}
        handleConfirm={(expect_sync_time) => {
          // The form changes only on confirmation, so a cancelled sheet leaves an empty time
          // empty, although the wheel opens at nine.
          setForm({ expect_sync_time });
          setIsPickingTime(false);
        }}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { paddingTop: scaleSizeW(24) },
  // As high as the folded brands, so that the categories stay when another one takes these away.
  brands: { minHeight: scaleSizeW(440) },
  bar: { flexDirection: 'row', gap: scaleSizeW(24) },
  button: { flex: 1 },
  link: { ...textStyles.caption, color: colors.accent },
});
